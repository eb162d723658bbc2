#pragma once
#include "engine/scene/SceneObject.h"

// Turns its object, to say that something goes on.
class Spinner : public engine::Component {
public:
    float turnsPerSecond = 0.5f;
    void OnFrame(float) override;
    static void Describe(engine::Type<Spinner>& type);
};
