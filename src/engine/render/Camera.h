#pragma once
#include <optional>

#include "engine/base/Types.h"
#include "engine/render/Listed.h"
#include "engine/scene/SceneObject.h"

namespace engine {

struct Ray {
    glm::vec3 origin, direction;  // direction has length 1
    glm::vec3 At(float distance) const { return origin + direction * distance; }
};

// Looks along its object's forward axis. Cameras draw in the order of their depth, each the layers of its mask.
class Camera : public Component, public Listed<Camera> {
public:
    static Camera* Main();  // the active camera tagged "MainCamera", else the first active one

    bool orthographic = false;
    float orthographicSize = 5;  // half the visible height
    float fieldOfView = 60;      // vertical, degrees
    float nearPlane = 0.3f, farPlane = 1000;
    int depth = 0;
    unsigned layers = ~0u;  // bit n: layer n
    bool clears = true;     // fills the window with its background first
    Color background{0, 0, 0, 1};
    std::optional<Rect> clip;  // window pixels: nothing is drawn beyond
    // Renderers of equal order are drawn by their distance along this world axis, farthest first; none: along the
    // camera's view. Cards that lie on a table under a tilted camera need the table's downward axis.
    glm::vec3 sortAxis{0};

    float Aspect() const;
    glm::mat4 View() const;  // world to camera
    glm::mat4 Projection() const;

    Ray RayThrough(glm::vec2 pixel) const;                    // window pixels, y down
    glm::vec3 WorldToScreen(const glm::vec3& world) const;    // pixels, y down; z: distance in front
    glm::vec3 ViewportToWorld(const glm::vec3& point) const;  // x and y 0 to 1 from the bottom left; z: distance
    // Window pixels that one unit of the world covers at a point.
    float PixelsPerUnit(const glm::vec3& world) const;

    static void Describe(Type<Camera>& type);
};

}  // namespace engine
