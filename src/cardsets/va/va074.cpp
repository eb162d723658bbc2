/*
 * Strikes each chosen enemy in turn, showing the effect before the damage.
 */
#include "cardmodel/SpecificCard.h"

// Deal 3 Electric damage to up to 2 enemies.
struct va074 final : SpecificCard {
    void Init() override { Ability("Lightning Strike", {.cost = 4, .rarity = Common, .use = Mage, .targets = 2}); }
    CardList GetTargets() override { return GetTargets_DifferentEnemies(); }
    void OnCast() override {
        MoveToCastPosition();
        // Loops over what was chosen, so a single target works too: one gets 3 damage, two get 3
        // each.
        for (Card target : targets) {
            DoNewEffect(lightningRay, target);
            SpellDamage(target, 3, Electric);
        }
        MoveCastCardToGraveyard();
    }
    Card AI_PickBestTarget() override { return BestTargetForDamage(GetTargets(), 3); }
};
