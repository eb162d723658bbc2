#pragma once

#include "cardmodel/SpecificCard.h"

// A support that leaves play at the start of one of its owner's next turns.
template <int turns>
struct LastingSupport : SpecificCard {
    int turnCountdown = turns;

    int GetDuration() override { return turnCountdown; }
    void OnTurnStart() override {
        if (--turnCountdown > 0) return;
        OnLastTurn();
        Destroy(parent);
    }
    virtual void OnLastTurn() {}
};
