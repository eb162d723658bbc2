#include "cardmodel/SpecificCard.h"

// Old Iron Dagger deals 1 more damage when your hero defends.
struct va196 final : SpecificCard {
    void Init() override {
        Weapon("Old Iron Dagger", {.cost = 4, .attack = 2, .durability = 2, .rarity = Uncommon, .use = Hunter | Rogue});
    }
    int GetDefendDamageIncrease(Card check, int) override { return check == parent && PassivesOn() ? 1 : 0; }
};
