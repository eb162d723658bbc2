#pragma once
#include "cardmodel/Card.h"

// The large picture of the card under the mouse, with its explanations.
class Popup {
public:
    static void SetPopup(Card card);
    static void Hide();
    static bool IsShown();
};
