#pragma once
#include "engine/scene/SceneObject.h"

// Weather and light over the table: shows the child that is named after the surroundings' number, 0 to 3.
class Environment : public engine::Component {
public:
    static inline int curEnvironment = 0;  // of the match
    void OnFrame(float) override;
    static void Describe(engine::Type<Environment>&) {}

private:
    int shown = -1;
};
