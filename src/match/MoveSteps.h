#pragma once

#include "cardmodel/Card.h"

// What the moves of a side do to the current match when no hand at the screen makes them: the replay, the computer
// opponent and the workbench share these. None records anything.
namespace MoveSteps {

// The attack waits for its target.
void StartAttack(Card attacker);
void SetTarget(Card target);
// The act goes on with the targets picked so far.
void DoneTargeting();
bool MayBeDone();
// Takes the act back: a card that was being cast returns to the hand, but an ally or item enters play all the same.
// What can't be taken back goes on without a target.
void CancelTargeting();
bool MayCancel();
void SkipSacrifice();
void EndTurn();

}  // namespace MoveSteps
