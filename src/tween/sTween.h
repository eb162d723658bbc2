#pragma once

#include <any>
#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "engine/audio/AudioSource.h"
#include "engine/base/Easing.h"
#include "engine/scene/World.h"

namespace engine {
class Renderer;
class RigidBody;
}  // namespace engine
using engine::EasingType;

// Moves, turns, scales, fades and shakes scene objects over time. Every running tween is one component on the
// object that it animates. Where the object is when the delay has run out, there the tween starts; a newer
// tween takes over from an older one of the same kind without a jump.
class sTween final : public engine::Component {
public:
    using Target = engine::Ref<engine::SceneObject>;  // operations on no object do nothing
    using Vector = glm::vec3;
    using Number = std::optional<float>;

    enum class FunctionType {
        fade,
        move,
        scale,
        rotate,
        color,
        audio,
        punchPosition,
        punchRotation,
        punchScale,
        shake,
        stab,
        look
    };
    enum class LoopType { none, loop, pingPong };
    enum AxisType { x = 1, y = 2, z = 4 };

    // Sent by name to the target, or to the tween's own object when it has none.
    struct Message {
        std::string name;
        std::any parameter = {};
        Target target = {};
    };

    // What a tween does. Set what matters and give it to an operation, which fills in its own kind:
    //   sTween::moveFrom(card, {.time = 0.5f, .yg = 3, .onComplete = {"OnDealt"}});
    struct Arguments {
        Number time, delay;  // seconds
        std::optional<EasingType> transition;
        // Targets, amounts or colour channels by axis. An axis that is not set stays as it is.
        Number xr, yg, zb;
        Number alpha, volume, pitch;
        std::shared_ptr<engine::AudioClip> clip;
        engine::Ref<engine::AudioSource> audioSource;  // the object's own when there is none
        std::vector<Vector> beziers;                   // the points that a path leads through
        // While it moves, the object turns toward another one, toward a point, or along its path.
        Target lookAtObject;
        std::optional<Vector> lookAt;
        bool orientToPath = true;
        int axis = x | y | z;  // the angles that facing may change
        Number lookSpeed;
        LoopType loopType = LoopType::none;
        Message onStart, onUpdate, onComplete;

        // Set by the operations.
        FunctionType type = FunctionType::move;
        bool isReverse = false;   // jump to the given value and come back
        bool isBy = false;        // relative to where the object is
        bool isMultiply = false;  // with isBy: factors of the scale, whole turns
        bool isWorld = false;     // world coordinates instead of the parent's
        bool isBezier = false;
    };

    // Whether anything still animates the object; input on it is ignored meanwhile.
    static bool IsMoving(const Target& target) { return tweenCount(target) > 0; }
    static int tweenCount(const Target& target);
    // Removes the object's tweens. It stays where it is (a shaken or punched one where it started), and no
    // message is sent.
    static void stop(const Target& target);
    static void stopType(const Target& target, FunctionType type);
    // Lets the object's tweens run that much further at once.
    static void Simulate(const Target& target, float seconds);
    // The angles to which the object turns, or zero.
    static Vector GetRotatingTo(const Target& target);
    static void init(const Target& target, Arguments arguments);

    static void fadeTo(const Target& target, Number time, Number delay, Number alpha,
                       std::optional<EasingType> transition = {}, std::string onComplete = "",
                       std::any onComplete_params = {});
    static void audioTo(const Target& target, Number time, Number delay, Number volume, Number pitch,
                        engine::Ref<engine::AudioSource> audioSource = {});
    static void lookTo(const Target& target, Number time, Number delay, const Vector& lookAt);
    // Nothing happens when the object is there already; with time and delay 0 it is there at once.
    static void moveTo(const Target& target, float time, float delay, const Vector& position,
                       std::optional<EasingType> transition = {});
    static void moveTo(const Target& target, float time, float delay, float x, float y, float z,
                       std::optional<EasingType> transition = {}) {
        moveTo(target, time, delay, Vector(x, y, z), transition);
    }
    static void moveBy(const Target& target, Number time, Number delay, Number x, Number y, Number z);
    static void moveToWorld(const Target& target, Number time, Number delay, const Vector& position,
                            std::optional<EasingType> transition = {});
    static void rotateTo(const Target& target, Number time, Number delay, Number x, Number y, Number z,
                         std::optional<EasingType> transition = {});
    static void rotateTo(const Target& target, Number time, Number delay, const Vector& angles) {
        rotateTo(target, time, delay, angles.x, angles.y, angles.z);
    }
    // In whole turns.
    static void rotateBy(const Target& target, Number time, Number delay, Number x, Number y, Number z,
                         std::optional<EasingType> transition = {});
    static void scaleTo(const Target& target, Number time, Number delay, Number x, Number y, Number z,
                        std::optional<EasingType> transition = {});
    static void scaleTo(const Target& target, Number time, Number delay, const Vector& scale) {
        scaleTo(target, time, delay, scale.x, scale.y, scale.z);
    }

    static void fadeTo(const Target& target, Arguments arguments);
    static void fadeFrom(const Target& target, Arguments arguments);
    static void audioTo(const Target& target, Arguments arguments);
    static void audioFrom(const Target& target, Arguments arguments);
    static void colorTo(const Target& target, Arguments arguments);
    static void colorFrom(const Target& target, Arguments arguments);
    static void lookTo(const Target& target, Arguments arguments);
    static void lookFrom(const Target& target, Arguments arguments);
    static void moveTo(const Target& target, Arguments arguments);
    static void moveToWorld(const Target& target, Arguments arguments);
    static void moveBy(const Target& target, Arguments arguments);
    static void moveByWorld(const Target& target, Arguments arguments);
    static void moveFrom(const Target& target, Arguments arguments);
    static void moveFromWorld(const Target& target, Arguments arguments);
    static void moveToBezier(const Target& target, Arguments arguments);
    static void moveToBezierWorld(const Target& target, Arguments arguments);
    static void rotateTo(const Target& target, Arguments arguments);
    static void RotateToWorld(const Target& target, Arguments arguments);
    static void rotateFrom(const Target& target, Arguments arguments);
    static void RotateFromWorld(const Target& target, Arguments arguments);
    static void rotateAdd(const Target& target, Arguments arguments);  // degrees
    static void rotateAddWorld(const Target& target, Arguments arguments);
    static void rotateBy(const Target& target, Arguments arguments);  // whole turns
    static void RotateByWorld(const Target& target, Arguments arguments);
    static void scaleTo(const Target& target, Arguments arguments);
    static void scaleFrom(const Target& target, Arguments arguments);
    static void scaleAdd(const Target& target, Arguments arguments);
    static void scaleBy(const Target& target, Arguments arguments);
    static void punchPosition(const Target& target, Arguments arguments);
    static void punchPositionWorld(const Target& target, Arguments arguments);
    static void punchRotation(const Target& target, Arguments arguments);  // whole turns
    static void punchRotationWorld(const Target& target, Arguments arguments);
    static void punchScale(const Target& target, Arguments arguments);
    static void shake(const Target& target, Arguments arguments);
    static void shakeWorld(const Target& target, Arguments arguments);
    static void stab(const Target& target, Arguments arguments);

    // One frame of following, without a tween: call them every frame.
    static void lookToUpdate(const Target& target, const Vector& lookAt, float lookSpeed = 3, int axis = x | y | z);
    static void lookToUpdateWorld(const Target& target, const Vector& lookAt, float lookSpeed = 3,
                                  int axis = x | y | z);
    static void moveToUpdate(const Target& target, Number time, Number x, Number y, Number z);
    static void moveToUpdateWorld(const Target& target, Number time, Number x, Number y, Number z);

    explicit sTween(Arguments arguments);
    // The frame step. Punches, shakes, colours, paths and sounds are only started by it; they go on frame by
    // frame.
    void Update(float deltaTime);
    void StopTween();

    void OnFrame(float seconds) override;
    void OnEnabled() override;
    void OnDisabled() override;

private:
    bool RunsByFrame() const;
    bool TellsUpdates() const;
    void checkForConflicts();
    void enableKinematic();
    void Send(const Message& message);

    void Step();
    void Setup();
    void SetupMove();
    void SetupRotate();
    void SetupScale();
    void SetupSource();
    void SetupColors();
    void Apply();
    void ApplyMove(const Vector& value);
    void End();
    bool CanLoop() const;
    void StartAgain();
    void PutBack();
    void Look();
    void Face(const Vector& point);

    Vector Given(const Vector& absent) const;
    float Curve(float from, float to, float value) const;
    Vector Ease(float value) const;
    Vector Since(const Vector& value);
    Vector Knock() const;
    Vector PathPoint(float way) const;
    Vector Position() const;
    void SetPosition(const Vector& position);
    void SetRotation(const glm::quat& rotation);
    engine::Space SpaceOfSteps() const { return args.isWorld ? engine::Space::World : engine::Space::Self; }

    Arguments args;
    bool inProgress = false, doneSetup = false;
    float curTime = 0;  // 0 to 1
    // What runs from start to end: coordinates, angles, scales, colour channels, alpha, or volume and pitch.
    // Punches and shakes keep where they began in start, and their amounts in end.
    Vector start{0}, end{0}, last{0};
    glm::quat starte{1, 0, 0, 0}, ende{1, 0, 0, 0};
    engine::Ref<engine::Renderer> renderer;
    engine::Ref<engine::RigidBody> body;  // made kinematic by this tween
};
