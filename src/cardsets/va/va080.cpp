/*
 * Webs one enemy ally, choosing from those the disabling filter lets through; the card goes to the
 * graveyard before the web is applied.
 */
#include "cardmodel/SpecificCard.h"

// An enemy ally is disabled for 2 turns.
struct va080 final : SpecificCard {
    void Init() override { Ability("Clinging Webs", {.cost = 2, .rarity = Common, .use = Mage, .targets = 1}); }
    CardList GetTargets() override { return GetTargets_EnemyAllies_ForDisable(); }
    void OnCast() override {
        MoveCastCardToGraveyard();
        FirstTarget()->Web(2);
    }
    Card AI_PickBestTarget() override { return BestTargetToDisable(GetTargets()); }
};
