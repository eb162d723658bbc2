#pragma once

#include <array>
#include <vector>

#include "cardmodel/CardEnums.h"

// The cards of a match, made in the order that both clients share: the heroes, then the decks in turns. The first-named
// player's side comes first.
struct MatchSetup {
    using Deck = std::vector<int>;  // card ids, the hero among them

    // Fills the current match, which is empty. Cosmetics are left out.
    static void CreateCards(const std::array<Deck, 2>& decks, OwnerSideEnum first = OwnerSideEnum::Player);
    static bool IsHero(int cardNumberAndSet);
    static bool IsCosmetic(int cardNumberAndSet);
};
