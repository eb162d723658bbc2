#pragma once
#include <optional>
#include <string>
#include <vector>

// A match against the computer that tries a deck out: nothing is reported, nothing is earned, and afterwards the deck
// builder opens with that deck again.
class TestGame {
public:
    struct Tested {
        std::vector<int> deck;
        std::string name;
        int slot = 0;
        bool isUnsaved = false;
    };

    static void Start(Tested deck);
    static void Rematch() { Play(); }           // against somebody else
    static void Finish();                       // back to the deck builder
    static std::optional<Tested> TakeReturn();  // once after each test

    // A match begins. True when it was asked for here; any other ends the test.
    static bool Begin();
    static bool IsActive() { return isActive; }
    static const std::vector<int>& Deck();
    static std::string UnsavedDeck();  // the name of the tested deck when it has changes that are nowhere else
    static std::vector<int> OpponentDeck(int playerHero);  // some other hero's starter deck

private:
    static void Play();
    static inline bool isAskedFor = false, isActive = false, isReturning = false;
};
