#include "cardmodel/SpecificCard.h"

// When Vorrak Tinker is summoned, your weapon gains +2 durability. When it is destroyed, draw a card if you control a
// weapon.
struct tz103 final : SpecificCard {
    void Init() override {
        Ally("Vorrak Tinker", {.cost = 3,
                               .attack = 3,
                               .health = 3,
                               .sub = CardSubTypeEnum::Vorrak,
                               .rarity = Common,
                               .use = Vorrak,
                               .attackType = Claw});
    }
    void OnSummonedOrEnteredPlay(Card card) override {
        if (!IsSummoningOf(card) || !PassivesOn()) return;
        for (Card item : CardList(MyItems()))
            if (item->IsWeapon()) GainDurability(item, 2);
    }
    void OnDestroyed(Card card, OwnerSideEnum beforeDestroyedOwnerSide) override {
        if (card == parent && MyWeapon() && PassivesOn()) GameModel::Draw(beforeDestroyedOwnerSide);
    }
};
