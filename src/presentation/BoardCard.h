#pragma once
#include "cardmodel/Card.h"
#include "engine/scene/SceneObject.h"

// What effects ask of a card on the board. The match screen's card object derives from it.
class BoardCard : public engine::Component {
public:
    Card cardScript;
    virtual bool ShowsFoil() const { return false; }
    virtual bool IsClicked() const { return false; }  // the player's choice, which is shown enlarged
};
