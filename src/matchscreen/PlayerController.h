#pragma once
#include "match/GameController.h"

// The local player: offers the moves of the phase as buttons, and makes them. A drag makes the same moves
// (CardInput.cpp).
class PlayerController final : public GameController {
public:
    void UpdateGUI() override;
    void CancelTargeting() override;

    Card GetNextAllAttacker() const;  // the next ally that can strike the other hero

private:
    void Mulligan();
    void Sacrifice();
    void Action();
    void OfferMovesOf(Card card);
    void CastQueued(Card card);
    void Target();

    bool doingAllAttack = false;
};
