#pragma once

#include <memory>
#include <random>
#include <string>

#include "cardmodel/Card.h"

// Decides for one side. It is asked in the phases mulligan, sacrifice, action and target, and answers with the next
// token of the move history ("C12", "T-", "ET"...) for the side to move of the current match, which it must not change.
class Player {
public:
    using Random = std::mt19937;
    virtual ~Player() = default;
    virtual std::string Next() = 0;

    // "random", or the computer opponent by a preset of its search: "greedy", "beam", "beam BeamWidth=6"...
    static std::unique_ptr<Player> Make(const std::string& name, Random& random);
};

// Plays any legal move.
class RandomPlayer : public Player {
public:
    explicit RandomPlayer(Random& random) : random(random) {}
    std::string Next() override;

private:
    std::string NextAct();
    std::string NextTarget();
    int Pick(int count) { return static_cast<int>(random() % static_cast<unsigned>(count)); }
    bool Chance(int percent) { return Pick(100) < percent; }

    Random& random;
    CardList givenUp;  // this turn: what they act on ran out of targets half-way
    int turn = -1;
};
