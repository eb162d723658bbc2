/*
 * Exiles the chosen enemy ally unless it has steadfast or there is no target; the spent card goes
 * to the graveyard either way.
 */
#include "cardmodel/SpecificCard.h"

// Exile an enemy ally.
struct tz157 final : SpecificCard {
    void Init() override { Ability("Annihilate", {.cost = 6, .rarity = Rare, .use = Neutral, .targets = 1}); }
    CardList GetTargets() override { return GetTargets_EnemyAllies(); }
    void OnCast() override {
        if (FirstTarget() && !GameModel::CheckHasSteadfast(FirstTarget())) GameModel::Exile(FirstTarget(), true, false);
        MoveCastCardToGraveyard();
    }
};
