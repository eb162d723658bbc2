/*
 * Poisons one enemy, with the caster's hero passed along as the one who did it.
 */
#include "cardmodel/SpecificCard.h"

// An enemy is poisoned.
struct va073 final : SpecificCard {
    void Init() override { Ability("Poison Gas", {.cost = 4, .rarity = Common, .use = Mage, .targets = 1}); }
    CardList GetTargets() override {
        // Enemies already poisoned are left out, so the card isn't spent on them.
        return Where(GetTargets_AllEnemies(), [](Card enemy) { return !enemy->IsPoisoned; });
    }
    void OnCast() override {
        DoNewEffect(acidCorrosion, FirstTarget());
        FirstTarget()->Poison(MyHero());
        MoveCastCardToGraveyard();
    }
    Card AI_PickBestTarget() override { return BestTargetForDamage(GetTargets(), 1); }
};
