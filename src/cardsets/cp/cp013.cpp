/*
 * Limits a paid ability to wounded enemy allies, then sends this card to attack the one chosen.
 */
#include "cardmodel/SpecificCard.h"

// 1: Red-Eyed Worg attacks a damaged enemy ally.
struct cp013 final : SpecificCard {
    void Init() override {
        Ally("Red-Eyed Worg", {.cost = 3,
                               .attack = 2,
                               .health = 4,
                               .sub = Wild,
                               .rarity = Uncommon,
                               .use = Neutral,
                               .attackType = Claw,
                               .abilityCost = 1,
                               .abilityTargets = 1});
    }
    CardList GetAbilityTargets() override {
        // Damage is tested only here, while targets are listed; OnUseAbility attacks its target
        // without asking again.
        return Where(GetTargets_EnemyAllies(), [](Card ally) { return ally->IsDamaged(); });
    }
    void OnUseAbility() override { ForceAttack(parent, FirstTarget()); }
};
