#include "cardmodel/SpecificCard.h"

// 3: Friendly allies gain +1 attack and +1 health. The Last Harvest loses 1 durability.
struct kn139 final : SpecificCard {
    void Init() override {
        Artifact("The Last Harvest", {.cost = 1, .durability = 3, .rarity = Uncommon, .use = Human, .abilityCost = 3});
    }
    void OnUseAbility() override {
        for (Card ally : CardList(MyAllies())) Gain(ally, 1, 1);
        LoseDurability();
    }
};
