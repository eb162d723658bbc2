#include "cardmodel/SpecificCard.h"

// Gaderi Barbarian deals 1 more damage to allies that cost 4 or more when it attacks them.
struct om002 final : SpecificCard {
    void Init() override {
        Ally("Gaderi Barbarian", {.cost = 3, .attack = 3, .health = 4, .rarity = Common, .use = Human});
    }
    int GetAttackDamageIncrease(Card check, int) override {
        return check == parent && IsAllyAttacked() && GameModel::Data().Target->CastCost > 3 && PassivesOn() ? 1 : 0;
    }
};
