#pragma once
#include <vector>

#include "engine/scene/SceneObject.h"

// Hides an element of the interface, with its children, while any of some objects moves.
class DontRenderIfMoving : public engine::Component {
public:
    std::vector<engine::Ref<engine::SceneObject>> objectsToCheck;
    void OnCreated() override { children.assign(Owner().Children().begin(), Owner().Children().end()); }
    void OnFrame(float) override;
    static void Describe(engine::Type<DontRenderIfMoving>& type);

private:
    std::vector<engine::Ref<engine::SceneObject>> children;
};
