#pragma once
#include "engine/render/LineRenderer.h"

// The curve from a card to what it aims at: first the pointer, then the chosen card. Made from the template Targeting,
// under the card.
class TargetingLine final : public engine::Component {
public:
    static constexpr int POINTS = 100;
    static constexpr const char* AIMABLE = "MousePick";  // the tag of all that its end may lie on
    float yOffset = 0.6f;                                // above the cards that it joins

    static TargetingLine* Create(engine::SceneObject& card, bool isAttack);
    // It ignores the pointer from now on.
    void PointAt(engine::SceneObject& target, float seconds);

    void OnLateFrame(float seconds) override;
    static void Describe(engine::Type<TargetingLine>& type);

private:
    void FollowPointer();
    void OnDragEnd();
    void Draw(float seconds);

    engine::Ref<engine::SceneObject> end;  // on which it lies
    glm::vec3 tip{0}, tipBefore{0};
    bool isFixed = false;
    float flight = 0, flown = 0;  // seconds from tipBefore to the target
};
