#pragma once

#include <array>
#include <string>
#include <string_view>
#include <vector>

#include "Player.h"
#include "match/MatchSetup.h"

// Decks that the heroes may really play, drawn so that every card of the sets comes up again and again.
class Decks {
public:
    // Sets by prefix, separated by commas; empty means all that are built. Decks of a few different cards only let rare
    // pairs meet.
    explicit Decks(std::string_view sets, bool hasFewCards = false);

    // The decks of the match with that number, whatever was played before.
    std::array<MatchSetup::Deck, 2> Of(int match, Player::Random& random) const;
    // The ids of all cards but heroes.
    std::vector<int> Cards() const;
    // Of card ids or names ("va021"), separated by white space or commas.
    static MatchSetup::Deck Read(const std::string& path);
    // By name.
    static std::vector<std::string> FilesIn(const std::string& folder);

private:
    struct Known {
        int id;
        int usedBy;  // bits of UsableBy
    };
    MatchSetup::Deck Make(int number, Player::Random& random) const;

    std::vector<Known> heroes, cards;
    bool hasFewCards;
};
