#include "cardmodel/SpecificCard.h"

// Haste. Wild Berserker deals 2 more damage to allies that it fights.
struct om039 final : SpecificCard {
    void Init() override {
        Ally("Wild Berserker",
             {.cost = 5, .attack = 2, .health = 4, .rarity = Rare, .use = Warrior, .keywords = Haste});
    }
    int GetAttackDamageIncrease(Card check, int) override {
        return check == parent && IsAllyAttacked() && PassivesOn() ? 2 : 0;
    }
    int GetDefendDamageIncrease(Card check, int) override {
        return check == parent && IsAllyAttacking() && PassivesOn() ? 2 : 0;
    }
};
