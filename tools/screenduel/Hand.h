#pragma once
#include <functional>
#include <random>

#include "cardmodel/Card.h"
#include "engine/Input.h"

// A player at the match screen. He sees what glows and which buttons stand there, and mostly goes on with his turn; but
// he also presses anything at any moment, as people do, or waits until his time is up.
class Hand {
public:
    using Random = std::mt19937;
    // `frame` lets the game go on for a moment.
    Hand(Random& random, std::function<void()> frame) : random(random), frame(std::move(frame)) {}

    void Act();  // one gesture, or none

private:
    void GoOn();
    void Decide();
    void Stray();
    void Browse();

    bool PressOneOf(std::initializer_list<const char*> buttons);
    void Click(glm::vec2 pixel);
    void Click(Card card);
    void Drag(Card card, glm::vec2 to);
    void Press(engine::Key key);
    void Wait(double seconds);

    bool Chance(int percent) { return int(random() % 100) < percent; }
    template <class List>
    auto AnyOf(const List& list) {
        return list[int(random() % unsigned(list.Count()))];
    }
    glm::vec2 Anywhere();
    Card AnyCard();

    Random& random;
    std::function<void()> frame;
};
