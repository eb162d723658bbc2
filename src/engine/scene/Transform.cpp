/*
 * Holds the pose of a scene object relative to its parent and derives the world pose from it.
 * Setters store local values and mark the cached matrix of the whole branch stale; LocalToWorld
 * rebuilds it on demand, parents first. World setters convert their value into the parent's space
 * and then go through the local setters.
 */
#include "engine/scene/Transform.h"

#include <cmath>

#include "engine/scene/SceneObject.h"

namespace engine {

// The rightmost factor acts first: the turn is about z, then x, then y. ToEuler relies on this
// order.
glm::quat FromEuler(const glm::vec3& degrees) {
    const glm::vec3 r = glm::radians(degrees);
    return glm::angleAxis(r.y, glm::vec3(0, 1, 0)) * glm::angleAxis(r.x, glm::vec3(1, 0, 0)) *
           glm::angleAxis(r.z, glm::vec3(0, 0, 1));
}

glm::vec3 ToEuler(const glm::quat& rotation) {
    const glm::mat3 m = glm::mat3_cast(glm::normalize(rotation));  // m[column][row]
    const float sinX = -m[2][1];
    glm::vec3 angles;
    // Here cos x is nearly 0, so both arguments of the usual atan2 calls would vanish. The limit
    // is reached about 0.08 degrees from vertical.
    if (std::abs(sinX) > 0.999999f) {  // straight up or down: z and y turn about one axis, y takes it all
        angles = {std::copysign(90.f, sinX), glm::degrees(std::atan2(-m[0][2], m[0][0])), 0};
    } else {
        angles = glm::degrees(glm::vec3(std::asin(sinX), std::atan2(m[2][0], m[2][2]), std::atan2(m[0][1], m[1][1])));
    }
    for (int i = 0; i < 3; i++) {
        // Results lie from 0 up to 360: -30 becomes 330, while a rounding error such as -0.00001
        // becomes 0 rather than almost 360.
        if (std::abs(angles[i]) < 1e-4f) angles[i] = 0;
        if (angles[i] < 0) angles[i] += 360;
    }
    return angles;
}

glm::quat LookRotation(const glm::vec3& forward, const glm::vec3& up) {
    // A direction of almost no length cannot be normalized, so it gives no rotation.
    if (glm::dot(forward, forward) < 1e-12f) return {1, 0, 0, 0};
    const glm::vec3 z = glm::normalize(forward);
    glm::vec3 x = glm::cross(up, z);
    // With up along y, the cross product vanishes when looking straight up or down. The
    // replacement gives x = (1, 0, 0) in both cases.
    if (glm::dot(x, x) < 1e-10f) x = glm::cross(glm::vec3(0, 0, z.y > 0 ? -1 : 1), z);  // looking along up
    x = glm::normalize(x);
    return glm::normalize(glm::quat_cast(glm::mat3(x, glm::cross(z, x), z)));
}

const Transform* Transform::Parent() const { return owner.Parent() ? &owner.Parent()->transform : nullptr; }

void Transform::Changed() {
    // Stopping here is right because everything below a stale transform is stale too: LocalToWorld
    // never refreshes a child without its parents.
    if (stale) return;
    stale = true;
    for (SceneObject* child : owner.Children()) child->transform.Changed();
}

const glm::mat4& Transform::LocalToWorld() const {
    if (stale) {
        world = glm::mat4_cast(localRotation);
        // Scaling the columns applies the scale before the rotation; the translation and the
        // parent's matrix follow.
        for (int i = 0; i < 3; i++) world[i] *= localScale[i];
        world[3] = glm::vec4(localPosition, 1);
        if (auto* parent = Parent()) world = parent->LocalToWorld() * world;
        stale = false;
    }
    return world;
}

glm::vec3 Transform::LocalEuler() const { return ToEuler(localRotation); }
glm::vec3 Transform::Euler() const { return ToEuler(Rotation()); }
glm::vec3 Transform::Position() const { return glm::vec3(LocalToWorld()[3]); }

glm::quat Transform::Rotation() const {
    auto* parent = Parent();
    // Multiplied up the chain rather than taken from the matrix, which scale may have skewed.
    return parent ? parent->Rotation() * localRotation : localRotation;
}

glm::vec3 Transform::LossyScale() const {
    // Removes the rotation and reads the diagonal; any skew is dropped. A child turned 90 degrees
    // about z below a parent scaled (2, 1, 1) reports (1, 2, 1).
    const glm::mat3 unrotated = glm::mat3_cast(glm::conjugate(Rotation())) * glm::mat3(LocalToWorld());
    return {unrotated[0][0], unrotated[1][1], unrotated[2][2]};
}

void Transform::SetLocalPosition(const glm::vec3& value) {
    if (value == localPosition) return;
    localPosition = value;
    Changed();
}

void Transform::SetLocalRotation(const glm::quat& value) {
    if (value == localRotation) return;
    // Unit length keeps repeated turns from drifting and lets conjugate serve as the inverse
    // elsewhere.
    localRotation = glm::normalize(value);
    Changed();
}

void Transform::SetLocalScale(const glm::vec3& value) {
    if (value == localScale) return;
    localScale = value;
    Changed();
}

void Transform::SetLocalEuler(const glm::vec3& degrees) { SetLocalRotation(FromEuler(degrees)); }
void Transform::SetEuler(const glm::vec3& degrees) { SetRotation(FromEuler(degrees)); }

void Transform::SetPosition(const glm::vec3& value) {
    auto* parent = Parent();
    SetLocalPosition(parent ? parent->InverseTransformPoint(value) : value);
}

void Transform::SetRotation(const glm::quat& value) {
    auto* parent = Parent();
    SetLocalRotation(parent ? glm::conjugate(parent->Rotation()) * value : value);
}

void Transform::Translate(const glm::vec3& by, Space space) {
    SetPosition(Position() + (space == Space::Self ? Rotation() * by : by));
}

void Transform::Rotate(const glm::vec3& degrees, Space space) {
    const glm::quat turn = FromEuler(degrees);
    // A factor on the right turns about the object's own axes, one on the left about the world's.
    if (space == Space::Self)
        SetLocalRotation(localRotation * turn);
    else
        SetRotation(turn * Rotation());
}

void Transform::LookAt(const glm::vec3& worldPoint, const glm::vec3& up) {
    SetRotation(LookRotation(worldPoint - Position(), up));
}

glm::vec3 Transform::TransformPoint(const glm::vec3& local) const {
    return glm::vec3(LocalToWorld() * glm::vec4(local, 1));
}

// Undone step by step rather than by a matrix inverse, which an axis scaled to 0 would turn into NaN.
glm::vec3 Transform::InverseTransformPoint(const glm::vec3& world) const {
    auto* parent = Parent();
    // The outermost parent is undone first. With position 1 and scale 2 on an axis, a parent-space
    // 5 becomes (5 - 1) / 2 = 2.
    const glm::vec3 above = parent ? parent->InverseTransformPoint(world) : world;
    glm::vec3 local = glm::conjugate(localRotation) * (above - localPosition);
    for (int i = 0; i < 3; i++) local[i] = localScale[i] == 0 ? 0 : local[i] / localScale[i];
    return local;
}

}  // namespace engine
