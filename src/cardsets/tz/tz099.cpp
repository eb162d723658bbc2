#include "cardmodel/SpecificCard.h"

// Exhaust a friendly ally. Put cards from the top of your opponent's deck into your hand until they cost 2 more than
// that ally in total.
//
// One card at a time, each in a part of its own, so that it is seen.
struct tz099 final : SpecificCard {
    bool hasBegun = false;
    int costLeft = 0;

    void Init() override { Ability("Daylight Robbery", {.cost = 2, .rarity = Rare, .use = Rogue}); }
    int NumberOfTargets() override { return hasBegun ? 0 : 1; }
    CardList GetTargets() override {
        return Where(GetTargets_FriendlyAllies(), [](Card ally) { return !ally->IsEffectivelyExhausted(); });
    }
    void OnCast() override {
        if (!std::exchange(hasBegun, true)) {
            costLeft = FirstTarget()->CastCost + 2;
            FirstTarget()->SetFullyExhausted(true);
        } else if (costLeft <= 0) {
            return MoveCastCardToGraveyard();
        }
        if (GameModel::IsHandFull(MySide()) || GameModel::EnemyDeck().IsEmpty()) return MoveCastCardToGraveyard();
        Card loot = GameModel::EnemyDeck().Last();
        GameModel::RemoveDeck(loot);
        loot->OwnerSide = MySide();
        GameModel::ShowCardForPlayer(loot);
        GameModel::AddHand(loot);
        costLeft -= loot->CastCost;
        GameModel::QueuePart2(parent);
    }
};
