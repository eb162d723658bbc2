#pragma once
#include <array>
#include <string>
#include <vector>

#include "session/Tournaments.h"

// The matches of a tournament, as its last update described them.
struct Bracket {
    struct Player {
        std::string id = "0", name;  // no name: not decided
    };
    struct Match {
        std::array<Player, 2> players;
        std::array<std::string, 2> wins{"0", "0"};
        int winner = -1;    // the side that has moved on
        int watchedAs = 0;  // the lobby's game while it is played, or 0
    };
    std::vector<std::vector<Match>> columns;  // the first has half as many matches as there are players
    Player champion;

    static Bracket Read(const TournamentInfo& info);
    static Player ReadPlayer(const std::string& text);  // "7:Ann"
};
