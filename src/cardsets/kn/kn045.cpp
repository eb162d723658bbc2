#include "cardmodel/SpecificCard.h"

// While all your allies are Vorrak and you have no weapon and no armor, your opponent's abilities and items cost 1
// more.
struct kn045 final : SpecificCard {
    void Init() override {
        Ally("Vorrak Tactician", {.cost = 4,
                                  .attack = 4,
                                  .health = 4,
                                  .sub = CardSubTypeEnum::Vorrak,
                                  .rarity = Common,
                                  .use = Shadow,
                                  .attackType = Claw});
    }
    int GetSummoningCostIncrease(Card card) override {
        if (IsMine(card) || (!card->IsAbility() && !card->IsItem()) || MyWeapon() || MyArmor()) return 0;
        return MyAllies(CardSubTypeEnum::Vorrak).Count() == MyAllies().Count() && PassivesOn() ? 1 : 0;
    }
};
