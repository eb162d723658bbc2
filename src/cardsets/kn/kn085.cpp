/*
 * Offers an activated ability, paid in shadow energy, that puts two lasting effects on one enemy
 * ally.
 */
#include "cardmodel/SpecificCard.h"

// 1VA: An enemy ally is poisoned and set ablaze.
struct kn085 final : SpecificCard {
    void Init() override {
        Ally("Venomflame Archer", {.cost = 3,
                                   .attack = 3,
                                   .health = 4,
                                   .rarity = Common,
                                   .use = Hunter,
                                   .attackType = Bow,
                                   .abilityCost = 1,
                                   .abilityTargets = 1});
        parent->UsesShadowEnergy = true;
    }
    CardList GetAbilityTargets() override { return GetTargets_EnemyAllies(); }
    void OnUseAbility() override {
        // Immune allies aren't filtered out of the target list, so the check sits here: the
        // ability is used, but neither effect lands.
        if (IsImmune(FirstTarget())) return;
        FirstTarget()->Poison(parent);
        FirstTarget()->SetOnFire(parent);
    }
};
