#pragma once
#include <string>
#include <vector>

#include "cardmodel/Card.h"
#include "engine/scene/SceneObject.h"

// The column of explanations beside a card that is looked at: its keywords, statuses and the notes of other cards.
class CardInfoPanel {
public:
    static void ShowKeywordsForCard(Card card, bool isOnRightSide);  // beside the zoomed card
    static void Reset();
};
