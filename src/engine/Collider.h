#pragma once
#include <optional>
#include <vector>

#include "engine/render/Camera.h"

namespace engine {

class Collider;

struct Hit {
    Collider* collider;
    glm::vec3 point, normal;
    float distance;
};

// The box, turned and scaled with its object, that rays of the pointer hit. A size of 0 along one axis makes
// it a quad.
class Collider : public Component, public Listed<Collider> {
public:
    glm::vec3 center{0}, size{1};  // in the object's own space
    std::optional<Hit> Cast(const Ray& ray) const;
    static void Describe(Type<Collider>& type);
};

// A body that moves by itself unless it is kinematic. Nothing in the game falls: only the flag is kept.
class RigidBody : public Component {
public:
    bool kinematic = false;
    static void Describe(Type<RigidBody>& type);
};

// Over all active colliders on the layers of the mask (bit n: layer n).
std::optional<Hit> Raycast(const Ray& ray, unsigned layers = ~0u, float maxDistance = 1e9f);
std::vector<Hit> RaycastAll(const Ray& ray, unsigned layers = ~0u, float maxDistance = 1e9f);  // nearest first

// Where the ray meets the plane through a point; none when it runs beside or away from it.
std::optional<glm::vec3> MeetPlane(const Ray& ray, const glm::vec3& point, const glm::vec3& normal);

}  // namespace engine
