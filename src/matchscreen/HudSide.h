#pragma once
#include "cardmodel/Card.h"
#include "cardmodel/CardEnums.h"
#include "engine/ui/Text.h"

// One side's panel of a match: the hero's portrait and health, a line of text, and what the side has. Sits on the
// template MatchSide.
class HudSide : public engine::Component {
public:
    engine::Ref<engine::SceneObject> idle, active;  // the panel, and its form in that side's turn
    engine::Ref<engine::Image> avatar, frame, health;
    engine::Ref<engine::Text> title, healthText, resources, energy, hand, deck, graveyard;

    void Show(OwnerSideEnum side);  // of the current model
    void SetTurn(bool isItsTurn);

    static void Describe(engine::Type<HudSide>& type);

private:
    void ShowPortrait(Card hero);
};
