#pragma once

// A match against the computer between two starter decks.
namespace Practice {

// Hero numbers 1 to 20, 0 for chance. Another match with both 0 keeps the player's deck.
void Choose(int playersHero, int opponentsHero);

}  // namespace Practice
