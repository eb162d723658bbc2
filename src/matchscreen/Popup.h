#pragma once
#include "cardmodel/Card.h"
#include "engine/scene/SceneObject.h"

// The large picture of the card under the mouse, with its explanations. It follows the pointer.
class Popup : public engine::Component {
public:
    static void SetPopup(Card card);
    static void Hide();
    static bool IsShown();

    void OnLateFrame(float) override { Place(); }

private:
    void Place();
    Card card;
};
