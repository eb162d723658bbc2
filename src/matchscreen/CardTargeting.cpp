#include "matchscreen/CardObject.h"
#include "matchscreen/Gameplay.h"

void CardObject::StartTargetingLines() {}
bool CardObject::HasTargetingLine() const { return false; }
void CardObject::RemoveTargetingLines() {}
void CardObject::RemoveCurrentTargetingLine() {}
void CardObject::RemoveTargetingLinesAi() {}
void CardObject::UnhighlightTargetedCards() {}
void CardObject::CreateDelayedTargetingLine(Card) {}
