/*
 * Removes one expensive enemy item and replaces itself with a new card.
 */
#include "cardmodel/SpecificCard.h"

// Destroy an enemy item that costs 5 or more. Draw a card.
struct va160 final : SpecificCard {
    void Init() override { Ability("Ley Line Nexus", {.cost = 5, .rarity = Rare, .use = Neutral, .targets = 1}); }
    CardList GetTargets() override {
        return Where(GetTargets_AllEnemyItemsOnly(), [](Card item) { return item->CastCost > 4; });
    }
    void OnCast() override {
        // A legal target can still fail this check; it then stays in play, and the draw happens
        // all the same.
        if (GameModel::CheckCanItemBeDestroyed(FirstTarget())) FirstTarget()->DestroyCard();
        Draw();
        MoveCastCardToGraveyard();
    }
    Card AI_PickBestTarget() override { return AI_PickMostExpensive(GetTargets()); }
};
