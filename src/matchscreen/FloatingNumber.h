#pragma once
#include "engine/render/Listed.h"
#include "match/MatchScreen.h"
#include "matchscreen/CardObject.h"

// How much a card lost or gained, rising from where that happened.
class FloatingNumber final : public engine::Component, public engine::Listed<FloatingNumber> {
public:
    static void Show(CardObject& card, int number, MatchScreen::Float kind);
    // The board waits for those of its cards.
    static bool IsRising(const CardObject& card);

    void OnFrame(float seconds) override;

private:
    engine::Ref<CardObject> card;
    glm::vec3 from{0};
    float age = 0, seconds = 2;
    float boardAge = 0;  // in the board's time, which runs faster during attacks
};
