/*
 * Armor that deals a fixed 3 Electric damage to an enemy ally, available only in a turn that has
 * seen a discard.
 */
#include "cardmodel/SpecificCard.h"

// 1D: Deal 3 Electric damage to an enemy ally. Use only if a card was discarded this turn.
struct kn171 final : SpecificCard {
    void Init() override {
        Armor("Shock Conductor", {.cost = 4,
                                  .defense = 1,
                                  .durability = 4,
                                  .rarity = Rare,
                                  .use = Mage | Elemental,
                                  .abilityCost = 1,
                                  .abilityTargets = 1});
        parent->UsesDurability = true;
    }
    bool CanUseAbility() override {
        // The discard alone isn't enough: without an enemy ally to hit, the ability stays
        // unavailable.
        return GameModel::Data().DiscardedFromAnywhereThisTurn && !GetAbilityTargets().IsEmpty();
    }
    CardList GetAbilityTargets() override { return GetTargets_EnemyAllies(); }
    void OnUseAbility() override {
        SpellDamage(FirstTarget(), 3, Electric);
        LoseDurability();
    }
    // Keep this 3 equal to the damage in OnUseAbility, or the AI ranks targets by the wrong
    // amount.
    Card AI_PickBestTarget() override { return BestTargetForDamage(GetAbilityTargets(), 3); }
};
