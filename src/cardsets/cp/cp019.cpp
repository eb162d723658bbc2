#include "cardmodel/SpecificCard.h"

// Great Bear deals 2 more damage to allies that cost 4 or less when it attacks them.
struct cp019 final : SpecificCard {
    void Init() override {
        Ally(
            "Great Bear",
            {.cost = 4, .attack = 3, .health = 5, .sub = Wild, .rarity = Uncommon, .use = Neutral, .attackType = Claw});
    }
    int GetAttackDamageIncrease(Card check, int) override {
        return check == parent && IsAllyAttacked() && GameModel::Data().Target->CastCost < 5 && PassivesOn() ? 2 : 0;
    }
};
