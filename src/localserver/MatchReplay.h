#pragma once
#include <array>
#include <string>
#include <vector>

// A match played again from its moves, as both clients play it. Costs about a millisecond.
struct MatchReplay {
    bool isOver = false;
    int winner = -1;  // the seat; -1: a draw
    int turns = 0;    // both sides' count

    MatchReplay(int id, const std::array<std::vector<int>, 2>& decks, const std::string& history);
};
