/*
 * Converts between world space, the viewport and window pixels for a left-handed camera that looks
 * along +z, and picks the main camera. WorldToScreen goes through the View and Projection
 * matrices, while ViewportToWorld works back from position, rotation and half the picture's
 * height, and RayThrough builds on it. The viewport runs from 0 to 1 with y upwards, but pixels
 * count downwards, hence the flips of y.
 */
#include "engine/render/Camera.h"

#include <cmath>
#include <glm/gtc/matrix_transform.hpp>

#include "engine/render/Graphics.h"

namespace engine {

Camera* Camera::Main() {
    Camera* first = nullptr;
    for (Camera* camera : All()) {
        if (camera->IsDestroyed() || !camera->IsActiveAndEnabled()) continue;
        if (camera->Owner().tag == "MainCamera") return camera;
        // Kept in case no usable camera has the tag; null comes back only when none is active.
        if (!first) first = camera;
    }
    return first;
}

float Camera::Aspect() const {
    const auto& window = Graphics::Get();
    // A window without height would divide by zero.
    return window.Height() > 0 ? float(window.Width()) / float(window.Height()) : 16.f / 9;
}

// Without the object's scale, which would bend what it sees.
glm::mat4 Camera::View() const {
    const Transform& at = GetTransform();
    return glm::mat4_cast(glm::conjugate(at.Rotation())) * glm::translate(glm::mat4(1), -at.Position());
}

glm::mat4 Camera::Projection() const {
    if (!orthographic) return glm::perspectiveLH_NO(glm::radians(fieldOfView), Aspect(), nearPlane, farPlane);
    const float h = orthographicSize, w = h * Aspect();
    return glm::orthoLH_NO(-w, w, -h, h, nearPlane, farPlane);
}

Ray Camera::RayThrough(glm::vec2 pixel) const {
    const auto& window = Graphics::Get();
    const glm::vec2 size(std::max(1, window.Width()), std::max(1, window.Height()));
    const glm::vec3 from = ViewportToWorld({pixel.x / size.x, 1 - pixel.y / size.y, nearPlane});
    // The 10 only sets the direction, as the result is normalised.
    const glm::vec3 to = ViewportToWorld({pixel.x / size.x, 1 - pixel.y / size.y, nearPlane + 10});
    return {from, glm::normalize(to - from)};
}

glm::vec3 Camera::WorldToScreen(const glm::vec3& world) const {
    const auto& window = Graphics::Get();
    const glm::vec4 seen = View() * glm::vec4(world, 1), clip = Projection() * seen;
    // In perspective, w is zero in the camera's own plane. Points behind the camera still get
    // pixel coordinates, so callers must look at the returned z, which is negative there.
    const float w = clip.w == 0 ? 1e-6f : clip.w;
    return {(clip.x / w + 1) / 2 * float(window.Width()), (1 - clip.y / w) / 2 * float(window.Height()), seen.z};
}

glm::vec3 Camera::ViewportToWorld(const glm::vec3& point) const {
    // Half the visible height at that depth: 60 degrees at a depth of 10 give about 5.77.
    const float h = orthographic ? orthographicSize : point.z * std::tan(glm::radians(fieldOfView) / 2);
    const Transform& at = GetTransform();
    return at.Position() + at.Rotation() * glm::vec3((point.x * 2 - 1) * h * Aspect(), (point.y * 2 - 1) * h, point.z);
}

float Camera::PixelsPerUnit(const glm::vec3& world) const {
    // Kept at nearPlane or beyond, so that points at or behind the camera give no zero or negative
    // height.
    const float distance = std::max(nearPlane, (View() * glm::vec4(world, 1)).z);
    const float h = orthographic ? orthographicSize : distance * std::tan(glm::radians(fieldOfView) / 2);
    // An orthographicSize of 5 in a window 1080 pixels high gives 108 pixels per unit.
    return float(Graphics::Get().Height()) / (2 * h);
}

}  // namespace engine
