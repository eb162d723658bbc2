#pragma once

#include "cardmodel/Card.h"

// Drives one side: the local player, the replay of another client, or the computer opponent.
class GameController {
public:
    GameController();
    virtual ~GameController() = default;

    virtual void Pause(float delay);
    virtual bool IsPaused() { return pauseDelay > 0; }
    virtual void Update(float deltaTime);
    virtual void UpdateGUI() {}
    virtual void CancelTargeting() {}

    // Moves that every controller makes the same way. None records anything.
    void SacrificeCard(Card card);
    // No card: the side keeps its hand.
    void Mulligan(Card card);
    void StartAttack(Card card);
    // A queued second part goes first.
    static bool Cast(Card card);
    bool CastPartTwo(Card card) { return Cast(card); }

protected:
    float pauseDelay = 0;
    bool drawingTargetingLines = false;
    CardList targetList;
};
