#include "cardmodel/SpecificCard.h"

// 1: Deal damage equal to Murderous Hulk's attack to the enemy ally with the lowest health.
struct kn051 final : SpecificCard {
    void Init() override {
        Ally(
            "Murderous Hulk",
            {.cost = 4, .attack = 2, .health = 6, .sub = Ravager, .rarity = Uncommon, .use = Shadow, .abilityCost = 1});
    }
    void OnUseAbility() override { DealDamage(Weakest(TheirAllies()), parent->Attack); }
};
