#pragma once

#include "match/GameModel.h"

// What a card notes about the turn under way, such as a rule that works once each turn. The next turn begins without
// it.
template <class T>
class ThisTurn {
public:
    operator T() const { return turn == GameModel::Data().TurnsEnded ? value : T(); }
    ThisTurn& operator=(T newValue) {
        value = newValue;
        turn = GameModel::Data().TurnsEnded;
        return *this;
    }
    ThisTurn& operator++() { return *this = *this + 1; }

private:
    T value{};
    int turn = -1;
};
