#pragma once
#include "cardmodel/Card.h"
#include "engine/scene/SceneObject.h"

// Moves the board's camera between fixed poses: keys 1 to 4, the wheel, and swipes.
class CameraControl : public engine::Component {
public:
    enum class CameraPosition { All, Player, Hand, Hero, Enemy, EnemyHand };
    static inline CameraPosition curPosition = CameraPosition::Player;

    static void MoveCamera(CameraPosition target);  // by the player, or at the start of an action phase
    static void CycleCamera();
    static void CycleCameraDown();

    // Where a card that is looked at stands before the camera.
    static glm::vec3 GetShowCardPos();
    static glm::vec3 GetShowCardRot(Card card);
    static glm::vec2 SizeOfShownCard();  // in window heights

    void OnStart() override;
    void OnFrame(float) override;
    void OnSwipeUp();
    void OnSwipeDown();
    void OnSwipeLeft();  // the next card of the hand
    void OnSwipeRight();
    static void Describe(engine::Type<CameraControl>& type);

private:
    void FitBoard() const;
};
