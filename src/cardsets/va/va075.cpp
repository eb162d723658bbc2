/*
 * Sets one enemy on fire, with the caster's hero passed along as the one who did it.
 */
#include "cardmodel/SpecificCard.h"

// An enemy is set ablaze.
struct va075 final : SpecificCard {
    void Init() override { Ability("Engulfing Flames", {.cost = 4, .rarity = Common, .use = Mage, .targets = 1}); }
    CardList GetTargets() override {
        // Enemies already burning are left out, so the card isn't spent on them.
        return Where(GetTargets_AllEnemies(), [](Card enemy) { return !enemy->IsOnFire; });
    }
    void OnCast() override {
        DoNewEffect(FireCloud, FirstTarget());
        FirstTarget()->SetOnFire(MyHero());
        MoveCastCardToGraveyard();
    }
    Card AI_PickBestTarget() override { return BestTargetForDamage(GetTargets(), 1); }
};
