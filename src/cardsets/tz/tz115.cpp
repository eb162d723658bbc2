#include "cardmodel/SpecificCard.h"

// Both players put the top 2 cards of their deck into their resources.
//
// One card at a time, each in a part of its own, so that it is seen.
struct tz115 final : SpecificCard {
    int cardsDone = 0;

    void Init() override { Ability("Accelerate", {.cost = 3, .rarity = Uncommon, .use = Elemental}); }
    void OnCast() override {
        if (cardsDone == 4) return MoveCastCardToGraveyard();
        if (cardsDone == 0) MoveToCastPosition();
        const OwnerSideEnum side = cardsDone % 2 == 0 ? MySide() : TheirSide();
        if (GameModel::Deck(side).IsEmpty()) {
            ExhaustEmptyDeck(side);
        } else {
            Card card = GameModel::Deck(side).Last();
            GameModel::RemoveDeck(card);
            card->IsPlayedFaceDown = false;
            GameModel::ShowCardForPlayer(card);
            GameModel::AddResource(card);
        }
        ++cardsDone;
        GameModel::QueuePart2(parent);
    }
};
