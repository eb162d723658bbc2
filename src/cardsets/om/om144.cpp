#include "cardmodel/SpecificCard.h"

// Crescent of Doom deals 1 more damage to allies. All allies cost 1 more to summon.
struct om144 final : SpecificCard {
    void Init() override {
        Weapon("Crescent of Doom", {.cost = 4, .attack = 1, .durability = 4, .rarity = Rare, .use = Hunter | Vorrak});
    }
    int GetAttackDamageIncrease(Card check, int) override {
        return check == parent && IsAllyAttacked() && PassivesOn() ? 1 : 0;
    }
    int GetDefendDamageIncrease(Card check, int) override {
        return check == parent && IsAllyAttacking() && PassivesOn() ? 1 : 0;
    }
    int GetSummoningCostIncrease(Card card) override { return card->IsAlly() && PassivesOn() ? 1 : 0; }
};
