#pragma once
#include <string>
#include <string_view>
#include <vector>

// The decks that the player saved, by hero. Each hero has slots of his own, counted from 1.
struct SavedDeck {
    int slot = 0;
    std::string name;        // may be empty
    std::vector<int> cards;  // the hero first
    bool isActive = false;   // the one that is played
    int Count() const;       // without cosmetics
};

namespace SavedDecks {

// The heroes of the game by number: 1 to 32, 41 and 42. A hero keeps his number in every print.
std::vector<int> HeroNumbers();  // those that this build has
int HeroCard(int heroNumber);    // the card of his first print

std::vector<int> Parse(std::string_view deck);  // what is no card's number is left out
std::vector<SavedDeck> ForHero(int heroNumber);

}  // namespace SavedDecks
