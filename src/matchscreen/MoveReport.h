#pragma once
#include <string>

#include "cardmodel/Card.h"

// What the other side does, in words: "Plays Fire Ball on Boris Skullcrusher." Stands beside the board until its next
// move.
class MoveReport {
public:
    void Plays(Card card);  // from the hand
    void UsesAbility(Card card);
    void AimsAt(Card target);  // with what it plays or uses; one after the other
    void Attacks(Card attacker, Card target);
    void Reveals(Card card);
    void Sacrifices();
    void TakesToll(Card card);  // at the change of turns; all that do are named together
    // The player's own moves need no words.
    void PassTime(float seconds, bool isPlayersTurn);
    bool IsOfToll() const { return secondsOfToll > 0; }  // which is told in the player's turn, too
    const std::string& Text() const { return text; }

private:
    void Start(const char* term, const char* termWithTarget, Card card);

    std::string text, name, targets;
    const char* withTarget = nullptr;  // how the move is told once it has one
    float secondsOfToll = 0;
};
