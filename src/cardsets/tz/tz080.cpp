/*
 * Its current attack sets how many allies may be chosen, while the damage to each stays at 2: with
 * 3 attack, up to three allies take 2.
 */
#include "cardmodel/SpecificCard.h"

// 0: Exhaust Krugal Quickshot. Deal 2 damage to as many enemy allies as its attack.
struct tz080 final : SpecificCard {
    void Init() override {
        Ally("Krugal Quickshot", {.cost = 4,
                                  .attack = 2,
                                  .health = 6,
                                  .sub = Krugal,
                                  .rarity = Rare,
                                  .use = Hunter,
                                  .attackType = Bow,
                                  .abilityCost = 0,
                                  .abilityTargets = 1});
    }
    int NumberOfAbilityTargets() override { return parent->Attack; }
    CardList GetAbilityTargets() override {
        // Leaves out allies already picked, so none is hit twice.
        return Where(GetTargets_EnemyAllies(), [this](Card ally) { return !targets.Contains(ally); });
    }
    void OnUseAbility() override {
        parent->SetFullyExhausted(true);
        // Empties targets before the first hit and walks the list taken from it, so the next use
        // starts with no picks.
        for (Card ally : std::exchange(targets, {})) DealDamage(ally, 2, AttackTypeEnum::None);
    }
};
