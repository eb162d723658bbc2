#pragma once
#include <vector>

class DeckBuilderModel;

// What the deck builder shows to who opens its scene by itself, to work on it, and so has no cards.
namespace SampleCards {

bool AreWanted();  // nobody has logged in
std::vector<int> Collection();
std::vector<int> MeltdownPool();
void BuildDeck(DeckBuilderModel& model);

}  // namespace SampleCards
