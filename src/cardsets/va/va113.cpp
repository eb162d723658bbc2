/*
 * Kills by 99 spell damage, with the cost limit applied only when targets are listed.
 */
#include "cardmodel/SpecificCard.h"

// Destroy an enemy ally that costs 3 or less.
struct va113 final : SpecificCard {
    void Init() override { Ability("Now You're Mine", {.cost = 2, .rarity = Common, .use = Vorrak, .targets = 1}); }
    CardList GetTargets() override {
        // A cost of 3 still qualifies; 4 does not.
        return Where(GetTargets_EnemyAllies(), [](Card ally) { return ally->CastCost <= 3; });
    }
    void OnCast() override {
        DoNewEffect(bloodImpact, FirstTarget());
        SpellDamage(FirstTarget(), 99);
        MoveCastCardToGraveyard();
    }
    // Uses the same 99 that OnCast deals.
    Card AI_PickBestTarget() override { return BestTargetForDamage(GetTargets(), 99); }
    float AI_ActionScore() override { return CanCast() ? 100 : -100; }
};
