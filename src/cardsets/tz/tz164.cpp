#include "cardmodel/SpecificCard.h"

// Your weapon has +1 attack. When you play Spiked Shield while you control no weapon, it becomes a weapon with 1
// attack and 3 durability.
struct tz164 final : SpecificCard {
    void Init() override {
        Armor("Spiked Shield", {.cost = 4, .defense = 1, .durability = 3, .rarity = Rare, .use = Warrior | Vorrak});
    }
    void OnCast() override {
        if (!Any(MyItems(), [](Card item) { return item->IsWeapon(); }) && PassivesOn()) {
            parent->CardSubType = CardSubTypeEnum::Weapon;
            parent->BaseAttack = parent->Attack = parent->OriginalAttack = 1;
            parent->Durability = 3;
        }
        GameModel::AddItem(parent);
    }
    int GetAttackValueChange(Card card) override {
        return card->IsWeapon() && card == MyWeapon() && PassivesOn() ? 1 : 0;
    }
    std::string GetPopupContentForCard(Card check) override { return AttackPopup(check); }
};
