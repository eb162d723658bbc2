#include "cardmodel/SpecificCard.h"

// Wild Boar deals 1 more damage to allies that it attacks.
struct cp011 final : SpecificCard {
    void Init() override {
        Ally("Wild Boar",
             {.cost = 2, .attack = 2, .health = 2, .sub = Wild, .rarity = Common, .use = Neutral, .attackType = Claw});
    }
    int GetAttackDamageIncrease(Card check, int) override {
        return check == parent && IsAllyAttacked() && PassivesOn() ? 1 : 0;
    }
};
