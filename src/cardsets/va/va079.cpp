/*
 * Hits each chosen enemy for the same damage, with the effects spread out in time.
 */
#include "cardmodel/SpecificCard.h"

// Deal 2 Arcane damage to up to 4 enemies.
struct va079 final : SpecificCard {
    void Init() override { Ability("Arcane Burst", {.cost = 4, .rarity = Common, .use = Mage, .targets = 4}); }
    CardList GetTargets() override { return GetTargets_DifferentEnemies(); }
    void OnCast() override {
        MoveToCastPosition();
        float delay = 0;
        for (Card target : targets) {
            DoNewEffect(arcaneBurst, target, delay);
            SpellDamage(target, 2, Arcane);
            // Only the effects are staggered, at 0, 0.3, 0.6 and 0.9 for four targets; the damage
            // is dealt without this delay.
            delay += 0.3f;
        }
        MoveCastCardToGraveyard();
    }
    Card AI_PickBestTarget() override { return BestTargetForDamage(GetTargets(), 2); }
};
