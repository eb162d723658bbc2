#include "cardmodel/SpecificCard.h"

// Ambush. When Master of Disguise is discarded, shuffle the first Rogue ally of that graveyard into its deck, then
// that player draws a card.
struct tz094 final : SpecificCard {
    void Init() override {
        Ally("Master of Disguise",
             {.cost = 4, .attack = 2, .health = 6, .rarity = Common, .use = Rogue, .keywords = Ambush});
    }
    void AfterDiscardedFromAnywhere(OwnerSideEnum side, bool) override {
        const CardList rogues =
            Where(GameModel::Graveyard(side), [](Card card) { return card->IsAlly() && Has(card->UsableBy, Rogue); });
        GameModel::ShowCardForPlayer(parent);
        if (!rogues.IsEmpty()) {
            GameModel::RemoveGraveyard(rogues[0], true);
            GameModel::AddDeck(rogues[0]);
            GameModel::ShuffleDeck(side);
        }
        GameModel::Draw(side);
    }
};
