#pragma once
#include "engine/scene/SceneObject.h"

// On a camera. Windows narrower than 16:9 see the scene in its whole breadth, with more above and below, just as a
// canvas with "expand" does; so what stands on one stays over the other.
class KeepsBreadth : public engine::Component {
public:
    void OnStart() override;
    void OnFrame(float) override;
    static void Describe(engine::Type<KeepsBreadth>&) {}

private:
    float slope = 0;  // from the view's middle to its upper edge, at 16:9
};
