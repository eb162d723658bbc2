/*
 * Moves the graveyard into the deck, shuffles, and exiles itself.
 */
#include "cardmodel/SpecificCard.h"

// Shuffle your graveyard into your deck. Exile Eternal Renewal.
struct va130 final : SpecificCard {
    void Init() override { Ability("Eternal Renewal", {.cost = 5, .rarity = Common, .use = Elemental}); }
    bool CanCast() override { return !GameModel::Graveyard().IsEmpty(); }
    void OnCast() override {
        MoveToCastPosition();
        const CardList graveyard = GameModel::Graveyard();
        // The first card's answer decides for the whole graveyard. If it can't be targeted, no
        // card moves, yet the shuffle and the exile still happen.
        if (!graveyard.IsEmpty() && graveyard.First()->CanBeTargetedBy(MyHero(), false))
            for (Card card : graveyard) {
                GameModel::RemoveGraveyard(card, true);
                GameModel::AddDeck(card);
            }
        ShuffleOurDeck();
        GameModel::Exile(parent, true, false);
    }
    float AI_ActionScore() override {
        const int cards = GameModel::Graveyard().Count();
        // Five cards score 20, four score -9999.
        return cards < 5 ? -9999 : 4 * cards;
    }
};
