#pragma once
#include <string>
#include <vector>

#include "engine/scene/SceneObject.h"

// The shimmer of a foil layer, which drifts on its own, and the slight sway of a foil card that is held up.
class FoilEffect : public engine::Component {
public:
    std::string textureName = "_MainTex";
    float speed = 0.4f;
    engine::Ref<engine::SceneObject> mainObject;   // the card; without it nothing sways
    engine::Ref<engine::SceneObject> hoverObject;  // the part of it that sways
    // Set while the card is attached to another one, or carries one: they sway together.
    engine::Ref<engine::SceneObject> matchRotationOfObject;
    std::vector<engine::Ref<engine::SceneObject>> alsoRotateObjects;

    void OnCreated() override;
    void OnLateFrame(float) override;
    static void Describe(engine::Type<FoilEffect>& type);

private:
    void Drift(float seconds);
    bool MaySway() const;
    void FollowHost();
    void RotateOthers();

    float totalTime = 0, hoverTime = 0, offsetX = 0, offsetY = 0;
};

// Lets a hovered card float up and down, at its grandchild's wish.
class HoverEffect : public engine::Component {
public:
    float speed = 0.6f, bobAmount = 2;
    void OnCreated() override;
    void OnLateFrame(float) override;
    void OnDestroyed() override;
    static void Describe(engine::Type<HoverEffect>& type);

private:
    engine::Ref<engine::SceneObject> mainObject, hoverObject;
    float hoverTime = 0;
};
