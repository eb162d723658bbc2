#pragma once

#include <string>
#include <string_view>
#include <vector>

// Decks as texts. In memory a deck is a list of card ids, the hero first, cosmetics last.
namespace DeckText {

// "1,25,25": how decks are stored and sent. What is no number is left out.
std::vector<int> ReadIds(std::string_view text);
std::string Write(const std::vector<int>& deck);

// Whatever people write: ids with commas, lines of card names with counts ("2x Name", "Name x2"), a hero's number, or
// the beginning of a core hero's name. Nothing of what isn't known.
std::vector<int> Parse(std::string_view text);

// Of a hero from 1 to 42; empty for those that have none. Read from data/decks.
std::vector<int> StarterDeck(int heroNumber);

// The card id of a card's class, "va021". Throws std::invalid_argument when there is no such set.
int IdOfClass(std::string_view name);

// A card by its class ("va021"), its name or a part of it; 0 when there is none.
int FindCard(std::string_view text);

// A deck file: ids or class names ("va021") between white space or commas, comments after "#". Throws
// std::invalid_argument for anything else.
std::vector<int> ReadFile(std::string_view text);

}  // namespace DeckText
