/*
 * Deals spell damage to one chosen enemy, shows an explosion on it and then sends the cast card to
 * the graveyard.
 */
#include "cardmodel/SpecificCard.h"

// Deal 3 damage to an enemy.
struct va134 final : SpecificCard {
    void Init() override { Ability("Special Delivery", {.cost = 4, .rarity = Common, .use = Human, .targets = 1}); }
    CardList GetTargets() override { return GetTargets_AllEnemies(); }
    void OnCast() override {
        SpellDamage(FirstTarget(), 3);
        DoNewEffect(fireFlamingExplosion, FirstTarget());
        MoveCastCardToGraveyard();
        BlockInput(1);
    }
    // Uses the same 3 that OnCast deals; change both together.
    Card AI_PickBestTarget() override { return BestTargetForDamage(GetTargets(), 3); }
};
