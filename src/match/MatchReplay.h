#pragma once
#include <array>
#include <string>
#include <vector>

// A match played again from its moves, as both clients play it. Costs about a millisecond.
struct MatchReplay {
    bool isOver = false;
    int winner = -1;                       // the seat; -1: a draw
    int wrongSide = -1;                    // who made a move that can't be played, and so has lost
    int turns = 0;                         // both sides' count
    int side = 0;                          // whose move it is
    int secondsForTurn = 0;                // that his client gives him
    std::array<int, 2> lastMoves{-1, -1};  // of each seat: where it stands among the moves

    MatchReplay(int id, const std::array<std::vector<int>, 2>& decks, const std::string& history);
};
