#pragma once
#include <vector>

// A match against the computer, with the player's own deck or a starter deck.
namespace Practice {

// For the next match: hero numbers 1 to 20, or 0 for the player's own deck and for any opponent.
void Choose(int playersHero, int opponentsHero);

// What the player holds in the match that begins. A starter deck is lent for that match alone.
std::vector<int> TakeDeck();
int LentHero();  // whose starter deck that was; 0 for his own deck

}  // namespace Practice
