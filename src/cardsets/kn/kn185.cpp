#include "cardmodel/SpecificCard.h"

// Your hero deals 2 more damage when it attacks an ally that costs 5 or more.
struct kn185 final : SpecificCard {
    void Init() override {
        Weapon("Sword of Might", {.cost = 5, .attack = 2, .durability = 4, .rarity = Common, .use = Neutral});
    }
    int GetAttackDamageIncrease(Card check, int) override {
        Card target = GameModel::Data().Target;
        return check == parent && target && target->IsAlly() && target->CastCost >= 5 && PassivesOn() ? 2 : 0;
    }
};
