#include "session/Swipes.h"

#include <cmath>

#include "engine/App.h"
#include "engine/Input.h"
#include "session/GameManager.h"
#include "session/HeaderMenu.h"
#include "session/Match.h"

using namespace engine;

// The message that a stroke means; null for none. It must be long, and twice as long as it is crooked.
static const char* Meaning(glm::vec2 way) {
    const glm::vec2 screen = App::Get().ScreenSize();
    const float shortest = screen.x >= 960 && screen.y >= 640 ? 200 : 100;
    const float x = std::abs(way.x), y = std::abs(way.y);
    if (x > shortest && y < x / 2) return way.x > 0 ? "OnSwipeRight" : "OnSwipeLeft";
    if (y <= shortest || x >= y / 2) return nullptr;
    if (!GameManager::IsGameplayScene() || HeaderMenu::Instance().IsShowingChat()) return nullptr;
    return way.y < 0 ? "OnSwipeUp" : "OnSwipeDown";  // pixels count downward
}

void Swipes::Step() {
    for (const Input::Touch& touch : Input::Get().Touches()) {
        if (GameManager::match.isCardDragging) wasCardDragging = true;
        if (touch.phase != TouchPhase::Ended && touch.phase != TouchPhase::Canceled) continue;
        const char* message = wasCardDragging ? nullptr : Meaning(touch.position - touch.start);
        wasCardDragging = false;
        if (message && GameManager::screenManagerObject) GameManager::screenManagerObject->Send(message);
    }
}
