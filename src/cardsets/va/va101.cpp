/*
 * Takes two targets in order: targets[0] is the friendly ally that is exhausted, targets[1] the
 * enemy that it strikes for 99.
 */
#include "cardmodel/SpecificCard.h"

// Exhaust a ready friendly ally. Destroy an enemy ally.
struct va101 final : SpecificCard {
    void Init() override { Ability("Assassination", {.cost = 3, .rarity = Common, .use = Rogue, .targets = 2}); }
    CardList GetTargets() override {
        if (!targets.IsEmpty()) return GetTargets_EnemyAllies();
        return Where(GetTargets_FriendlyAllies(), [](Card ally) {
            return !ally->IsEffectivelyExhausted() && !ally->IsDisabled() && !ally->IsFrozen();
        });
    }
    // Before the first choice GetTargets lists only friendly allies, so the enemy side needs its
    // own check.
    bool CanCast() override { return !GetTargets_EnemyAllies().IsEmpty() && !GetTargets().IsEmpty(); }
    bool DontShowTargetDone() override { return true; }
    void OnCast() override {
        targets[0]->SetFullyExhausted(true);
        // The friendly ally is passed as the source.
        targets[1]->Damage(99, targets[0]);
        BlockInput(1);
        MoveCastCardToGraveyard();
    }
};
