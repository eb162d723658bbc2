#pragma once

// Tells the screen's controller (GameManager::screenManagerObject) of quick strokes of a finger: OnSwipeLeft,
// OnSwipeRight, and in a match OnSwipeUp and OnSwipeDown. A finger that moves a card swipes nothing.
class Swipes {
public:
    void Step();  // once a frame, after the scene's objects

private:
    bool wasCardDragging = false;
};
