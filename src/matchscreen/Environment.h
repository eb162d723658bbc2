#pragma once
#include "engine/scene/SceneObject.h"

// Weather and light over the table. There are four surroundings, 0 to 3.
class Environment : public engine::Component {
public:
    static inline int curEnvironment = 0;
    void OnStart() override;
    static void Describe(engine::Type<Environment>& type);
};
