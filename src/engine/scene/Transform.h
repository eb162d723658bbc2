#pragma once
#include <glm/glm.hpp>
#include <glm/gtc/quaternion.hpp>

namespace engine {

class SceneObject;
enum class Space { Self, World };

// Left-handed, y up, degrees. Angles turn about z first, then x, then y, and are read back in one canonical
// form: x within 90 degrees of level (0 to 90 or 270 to 360), y and z from 0 to 360, and z 0 when x is
// straight up or down.
class Transform {
public:
    explicit Transform(SceneObject& owner) : owner(owner) {}

    const glm::vec3& LocalPosition() const { return localPosition; }
    const glm::quat& LocalRotation() const { return localRotation; }
    const glm::vec3& LocalScale() const { return localScale; }
    glm::vec3 LocalEuler() const;
    void SetLocalPosition(const glm::vec3& value);
    void SetLocalRotation(const glm::quat& value);
    void SetLocalEuler(const glm::vec3& degrees);
    void SetLocalScale(const glm::vec3& value);

    glm::vec3 Position() const;
    glm::quat Rotation() const;
    glm::vec3 Euler() const;
    glm::vec3 LossyScale() const;
    void SetPosition(const glm::vec3& value);
    void SetRotation(const glm::quat& value);
    void SetEuler(const glm::vec3& degrees);

    glm::vec3 Right() const { return Rotation() * glm::vec3(1, 0, 0); }
    glm::vec3 Up() const { return Rotation() * glm::vec3(0, 1, 0); }
    glm::vec3 Forward() const { return Rotation() * glm::vec3(0, 0, 1); }

    void Translate(const glm::vec3& by, Space space = Space::Self);
    void Rotate(const glm::vec3& degrees, Space space = Space::Self);
    void LookAt(const glm::vec3& worldPoint, const glm::vec3& up = {0, 1, 0});

    const glm::mat4& LocalToWorld() const;
    glm::vec3 TransformPoint(const glm::vec3& local) const;
    glm::vec3 InverseTransformPoint(const glm::vec3& world) const;
    glm::vec3 TransformDirection(const glm::vec3& local) const { return Rotation() * local; }

    SceneObject& Owner() const { return owner; }

private:
    friend class SceneObject;
    void Changed();
    const Transform* Parent() const;

    SceneObject& owner;
    glm::vec3 localPosition{0};
    glm::quat localRotation{1, 0, 0, 0};
    glm::vec3 localScale{1};
    mutable glm::mat4 world{1};
    mutable bool stale = false;  // then all below are, too
};

glm::quat FromEuler(const glm::vec3& degrees);
glm::vec3 ToEuler(const glm::quat& rotation);
glm::quat LookRotation(const glm::vec3& forward, const glm::vec3& up = {0, 1, 0});

}  // namespace engine
