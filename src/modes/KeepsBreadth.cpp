#include "modes/KeepsBreadth.h"

#include <algorithm>
#include <cmath>

#include "engine/render/Camera.h"

using engine::Camera;

void KeepsBreadth::OnStart() {
    slope = std::tan(glm::radians(Get<Camera>()->fieldOfView) / 2);
    OnFrame(0);
}

void KeepsBreadth::OnFrame(float) {
    constexpr float WIDE = 16 / 9.f;
    Camera& camera = *Get<Camera>();
    const float narrowness = std::max(1.f, WIDE / std::max(camera.Aspect(), 0.1f));
    camera.fieldOfView = 2 * glm::degrees(std::atan(slope * narrowness));
}
