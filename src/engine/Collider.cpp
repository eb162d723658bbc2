#include "engine/Collider.h"
#include "engine/scenefile/SceneValue.h"

#include <algorithm>
#include <limits>

namespace engine {

// The box is axis-aligned in the object's space; the ray is brought there without normalising it, so that
// distances stay those of the world.
std::optional<Hit> Collider::Cast(const Ray& ray) const {
    const glm::mat4& world = GetTransform().LocalToWorld();
    const glm::mat4 inverse = glm::inverse(world);
    const glm::vec3 origin = glm::vec3(inverse * glm::vec4(ray.origin, 1)) - center;
    const glm::vec3 direction = glm::mat3(inverse) * ray.direction;
    float enter = 0, leave = std::numeric_limits<float>::max();
    int axis = -1;
    for (int i = 0; i < 3; ++i) {
        const float half = std::abs(size[i]) / 2;
        if (!std::isfinite(origin[i]) || !std::isfinite(direction[i])) return {};  // an object scaled to nothing
        if (std::abs(direction[i]) < 1e-12f) {
            if (std::abs(origin[i]) > half) return {};
            continue;
        }
        float near = (-half - origin[i]) / direction[i], far = (half - origin[i]) / direction[i];
        if (near > far) std::swap(near, far);
        if (near > enter) enter = near, axis = i;
        leave = std::min(leave, far);
        if (enter > leave) return {};
    }
    if (axis < 0) return {};  // the ray starts inside
    glm::vec3 normal(0);
    normal[axis] = direction[axis] > 0 ? -1.f : 1.f;
    normal = glm::normalize(glm::transpose(glm::mat3(inverse)) * normal);
    return Hit{const_cast<Collider*>(this), ray.At(enter), normal, enter};
}

std::vector<Hit> RaycastAll(const Ray& ray, unsigned layers, float maxDistance) {
    std::vector<Hit> hits;
    for (Collider* collider : Collider::All()) {
        if (collider->IsDestroyed() || !(layers >> collider->Owner().Layer() & 1)) continue;
        if (!collider->IsActiveAndEnabled()) continue;
        if (auto hit = collider->Cast(ray); hit && hit->distance <= maxDistance) hits.push_back(*hit);
    }
    std::ranges::stable_sort(hits, {}, &Hit::distance);
    return hits;
}

std::optional<Hit> Raycast(const Ray& ray, unsigned layers, float maxDistance) {
    const auto hits = RaycastAll(ray, layers, maxDistance);
    return hits.empty() ? std::nullopt : std::optional(hits.front());
}

std::optional<glm::vec3> MeetPlane(const Ray& ray, const glm::vec3& point, const glm::vec3& normal) {
    const float speed = glm::dot(ray.direction, normal);
    if (std::abs(speed) < 1e-6f) return {};
    const float distance = glm::dot(point - ray.origin, normal) / speed;
    if (distance < 0) return {};
    return ray.At(distance);
}

void Collider::Describe(Type<Collider>& type) {
    FIELD(center);
    FIELD(size);
}

void RigidBody::Describe(Type<RigidBody>& type) { FIELD(kinematic); }

}  // namespace engine
