#include "cardmodel/SpecificCard.h"

// Shuffle up to 3 cards from your hand into their owners' decks. Draw as many cards.
struct om121 final : SpecificCard {
    void Init() override { Ability("Word of the Prophet", {.cost = 1, .rarity = Rare, .use = Neutral, .targets = 3}); }
    CardList GetTargets() override {
        return Where(GameModel::Hand(), [this](Card card) { return card != parent && !targets.Contains(card); });
    }
    void OnCast() override {
        for (Card card : CardList(targets)) ShuffleFromHand(card);
        Draw(targets.Count());
        MoveCastCardToGraveyard();
    }
};
