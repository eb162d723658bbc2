/*
 * Poisons and disables one enemy ally. One that is already poisoned stays a valid target, since
 * the disabling still matters; the AI chooses with that in mind.
 */
#include "cardmodel/SpecificCard.h"

// An enemy ally is poisoned and disabled for 1 turn.
struct va082 final : SpecificCard {
    void Init() override { Ability("Poison Arrow", {.cost = 2, .rarity = Common, .use = Hunter, .targets = 1}); }
    CardList GetTargets() override { return GetTargets_EnemyAllies(); }
    void OnCast() override {
        DoNewEffect(acidCorrosion, FirstTarget());
        FirstTarget()->Poison(MyHero());
        FirstTarget()->Disable(1);
        MoveCastCardToGraveyard();
    }
    Card AI_PickBestTarget() override { return BestTargetToDisable(GetTargets()); }
};
