/*
 * Two cases drive the game through FakeServer's frames and waits. The first asks GameManager for
 * scenes in quick succession and counts Scenes::Changed to see which requests turn into a real
 * change. The second feeds touch phases into Input and counts the swipes that arrive at a
 * component whose owner is set as screenManagerObject.
 */
#include <doctest/doctest.h>

#include "FakeServer.h"
#include "engine/scenes/Scenes.h"

using engine::Scenes;

TEST_CASE("A scene is loaded 0.6 seconds after it was last asked for, the last one alone") {
    FakeServer server;
    int changes = 0;
    const engine::Subscription counting = Scenes::Changed().Add([&](const std::string&) { ++changes; });
    const auto settle = [&] {
        // The countdown has to run out first: while it runs no load has begun, and the wait for
        // isLoadingScene could end at once.
        server.Until([] { return GameManager::scenes.loadSceneCountdown <= 0; }) &&
            server.Until([] { return !GameManager::scenes.isLoadingScene; });
    };
    server.Load("Kit");
    changes = 0;

    GameManager::LoadScene("Missing");
    server.Wait(0.4);
    GameManager::LoadScene("Demo");
    server.Wait(0.4);
    GameManager::LoadScene("Demo");
    // 0.8 seconds have passed since the first request, more than 0.6, yet Kit is still active:
    // every new request restarts the countdown.
    CHECK(Scenes::ActiveName() == "Kit");
    settle();
    CHECK(Scenes::ActiveName() == "Demo");
    CHECK(changes == 1);

    // Demo is already active, so asking for it again must not count as a change.
    GameManager::LoadScene("Demo");
    settle();
    CHECK(changes == 1);

    // One that cannot be loaded doesn't stand in the way of later ones.
    for (int i = 0; i < 2; ++i) {
        GameManager::LoadScene("Missing");
        CHECK(GameManager::scenes.loadSceneCountdown > 0);
        settle();
    }
    GameManager::LoadScene("Kit");
    settle();
    CHECK(Scenes::ActiveName() == "Kit");
}

TEST_CASE("A quick stroke of a finger reaches the screen, unless it moved a card") {
    struct Screen : engine::Component {
        int left = 0, right = 0;
        void OnSwipeLeft() { ++left; }
        void OnSwipeRight() { ++right; }
        static void Describe(engine::Type<Screen>& type) {
            CALL(OnSwipeLeft);
            CALL(OnSwipeRight);
        }
    };
    FakeServer server;
    Screen& screen = *engine::SceneObject::Create("Screen")->Add<Screen>();
    GameManager::screenManagerObject = &screen.Owner();
    const auto swipe = [&](glm::vec2 from, glm::vec2 to) {
        engine::Input::Get().MoveTouch(0, engine::TouchPhase::Began, from);
        server.Frame();
        engine::Input::Get().MoveTouch(0, engine::TouchPhase::Moved, to);
        server.Frame();
        engine::Input::Get().MoveTouch(0, engine::TouchPhase::Ended, to);
        server.Frame(2);
    };
    // 201 to the right with 90 of drift counts; below, a drift of 101 or a length of 180 does not.
    swipe({300, 300}, {501, 390});
    CHECK(screen.right == 1);
    swipe({300, 300}, {501, 401});  // too crooked
    swipe({300, 300}, {480, 300});  // too short
    GameManager::match.isCardDragging = true;
    // This stroke is long and straight enough, as its repetition below proves, so only
    // isCardDragging holds it back.
    swipe({900, 300}, {300, 300});
    GameManager::match.isCardDragging = false;
    CHECK(screen.right == 1);
    CHECK(screen.left == 0);
    swipe({900, 300}, {300, 300});
    CHECK(screen.left == 1);
}
