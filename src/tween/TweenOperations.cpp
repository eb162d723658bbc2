// The operations that start tweens. Each only says what kind of tween it is.
#include <cmath>

#include "engine/base/Clock.h"
#include "tween/sTween.h"

using engine::Clock;

namespace {

using Target = sTween::Target;
using Arguments = sTween::Arguments;
using Kind = sTween::FunctionType;

// Single bits that can be joined: BY | MULTIPLY | WORLD is 14.
enum Form { PLAIN = 0, REVERSE = 1, BY = 2, MULTIPLY = 4, WORLD = 8, BEZIER = 16 };

// Overwrites the kind and all five flags, so whatever the caller put into these fields doesn't
// count. The other arguments pass on unchanged.
void Start(const Target& target, Arguments arguments, Kind kind, int form = PLAIN) {
    arguments.type = kind;
    arguments.isReverse = form & REVERSE;
    arguments.isBy = form & BY;
    arguments.isMultiply = form & MULTIPLY;
    arguments.isWorld = form & WORLD;
    arguments.isBezier = form & BEZIER;
    sTween::init(target, std::move(arguments));
}

// Turns the object a part of the way toward a point.
void FollowLook(engine::Transform& transform, const glm::vec3& point, float lookSpeed, int axis, bool isLocal) {
    // Kept from before the turn, to restore the axes that aren't in the mask.
    const glm::vec3 old = isLocal ? transform.LocalEuler() : transform.Euler();
    const glm::vec3 way = point - (isLocal ? transform.LocalPosition() : transform.Position());
    // Without a distance there is no direction to turn to.
    if (way == glm::vec3(0)) return;  // it stands on the point
    // The share of the remaining turn for this frame: 0.02 seconds at speed 3 give 6 percent. The
    // turn therefore slows down as it gets near, and the limit of 1 keeps a long frame from going
    // past the goal.
    const float part = std::min(Clock::DeltaTime() * lookSpeed, 1.0f);
    transform.SetRotation(glm::slerp(transform.Rotation(), engine::LookRotation(way), part));
    glm::vec3 angles = isLocal ? transform.LocalEuler() : transform.Euler();
    for (int i = 0; i < 3; ++i)
        if (!(axis & 1 << i)) angles[i] = old[i];
    // Bit 0 of the mask is x, bit 1 is y and bit 2 is z, so a mask of 2 turns only around y.
    isLocal ? transform.SetLocalEuler(angles) : transform.SetEuler(angles);
}

// One frame of a critically damped spring that starts at rest.
float FollowStep(float current, std::optional<float> goal, float smoothTime) {
    // An axis without a goal keeps its value.
    if (!goal) return current;
    // The lower limit avoids a division by zero and makes a time of 0 almost a jump.
    const float omega = 2 / std::max(smoothTime, 0.0001f), x = omega * Clock::DeltaTime();
    // Approximates exp(-x) with a fraction that stays between 0 and 1 even for a long frame, so
    // the value can't shoot past its goal.
    const float decay = 1 / (1 + x + 0.48f * x * x + 0.235f * x * x * x);
    // With a smoothTime of 0.05 and a frame of 0.02, x is 0.8 and decay about 0.449, so a gap of
    // 10 shrinks to about 8.1. No speed is kept between calls, so each call starts the spring
    // afresh.
    return *goal + (current - *goal) * (1 + x) * decay;
}

// Each axis follows on its own, so one may be left out while the others move.
glm::vec3 FollowMove(const glm::vec3& from, float smoothTime, sTween::Number x, sTween::Number y, sTween::Number z) {
    return {FollowStep(from.x, x, smoothTime), FollowStep(from.y, y, smoothTime), FollowStep(from.z, z, smoothTime)};
}

}  // namespace

// The To forms go from the present value to the given one. The From forms begin at the given value
// and come back to the present one.
void sTween::fadeTo(const Target& target, Arguments a) { Start(target, std::move(a), Kind::fade); }
void sTween::fadeFrom(const Target& target, Arguments a) { Start(target, std::move(a), Kind::fade, REVERSE); }

void sTween::audioTo(const Target& target, Arguments a) { Start(target, std::move(a), Kind::audio); }
void sTween::audioFrom(const Target& target, Arguments a) { Start(target, std::move(a), Kind::audio, REVERSE); }

void sTween::colorTo(const Target& target, Arguments a) { Start(target, std::move(a), Kind::color); }
void sTween::colorFrom(const Target& target, Arguments a) { Start(target, std::move(a), Kind::color, REVERSE); }

// A look is turned into a rotate tween once its angles are known, see sTween::Look.
void sTween::lookTo(const Target& target, Arguments a) { Start(target, std::move(a), Kind::look); }
void sTween::lookFrom(const Target& target, Arguments a) { Start(target, std::move(a), Kind::look, REVERSE); }

// Unlike moveTo, this has no check for an object that is already there, so a tween starts in any
// case.
void sTween::moveToWorld(const Target& target, Arguments a) { Start(target, std::move(a), Kind::move, WORLD); }
void sTween::moveBy(const Target& target, Arguments a) { Start(target, std::move(a), Kind::move, BY); }
void sTween::moveByWorld(const Target& target, Arguments a) { Start(target, std::move(a), Kind::move, BY | WORLD); }
void sTween::moveFrom(const Target& target, Arguments a) { Start(target, std::move(a), Kind::move, REVERSE); }
void sTween::moveFromWorld(const Target& target, Arguments a) {
    Start(target, std::move(a), Kind::move, REVERSE | WORLD);
}
// The points come from the beziers of the arguments. The present position is put before them when
// the tween begins, so the caller doesn't include it.
void sTween::moveToBezier(const Target& target, Arguments a) { Start(target, std::move(a), Kind::move, BEZIER); }
void sTween::moveToBezierWorld(const Target& target, Arguments a) {
    Start(target, std::move(a), Kind::move, BEZIER | WORLD);
}

void sTween::RotateToWorld(const Target& target, Arguments a) { Start(target, std::move(a), Kind::rotate, WORLD); }
void sTween::rotateFrom(const Target& target, Arguments a) { Start(target, std::move(a), Kind::rotate, REVERSE); }
void sTween::RotateFromWorld(const Target& target, Arguments a) {
    Start(target, std::move(a), Kind::rotate, REVERSE | WORLD);
}
// The angles are degrees to add, while rotateBy below takes full turns: 0.5 there means 180
// degrees.
void sTween::rotateAdd(const Target& target, Arguments a) { Start(target, std::move(a), Kind::rotate, BY); }
void sTween::rotateAddWorld(const Target& target, Arguments a) {
    Start(target, std::move(a), Kind::rotate, BY | WORLD);
}
void sTween::rotateBy(const Target& target, Arguments a) { Start(target, std::move(a), Kind::rotate, BY | MULTIPLY); }
void sTween::RotateByWorld(const Target& target, Arguments a) {
    Start(target, std::move(a), Kind::rotate, BY | MULTIPLY | WORLD);
}

void sTween::scaleFrom(const Target& target, Arguments a) { Start(target, std::move(a), Kind::scale, REVERSE); }
// Adds to the size, while scaleBy multiplies it: from a scale of 2, a given 3 leads to 5 here and
// to 6 there.
void sTween::scaleAdd(const Target& target, Arguments a) { Start(target, std::move(a), Kind::scale, BY); }
void sTween::scaleBy(const Target& target, Arguments a) { Start(target, std::move(a), Kind::scale, BY | MULTIPLY); }

// For the punches and shakes the given axes are strengths, not goals, and the object ends where it
// began.
void sTween::punchPosition(const Target& target, Arguments a) { Start(target, std::move(a), Kind::punchPosition); }
void sTween::punchPositionWorld(const Target& target, Arguments a) {
    Start(target, std::move(a), Kind::punchPosition, WORLD);
}

void sTween::punchRotation(const Target& target, Arguments a) { Start(target, std::move(a), Kind::punchRotation); }
void sTween::punchRotationWorld(const Target& target, Arguments a) {
    Start(target, std::move(a), Kind::punchRotation, WORLD);
}

void sTween::punchScale(const Target& target, Arguments a) { Start(target, std::move(a), Kind::punchScale); }

void sTween::shake(const Target& target, Arguments a) { Start(target, std::move(a), Kind::shake); }
void sTween::shakeWorld(const Target& target, Arguments a) { Start(target, std::move(a), Kind::shake, WORLD); }

// A time given by the caller is replaced by the length of the clip.
void sTween::stab(const Target& target, Arguments a) { Start(target, std::move(a), Kind::stab); }

// Where the object is already, nothing happens, and a running move goes on.
void sTween::moveTo(const Target& target, Arguments a) {
    if (!target) return;
    const Vector here = target->transform.LocalPosition();
    // Axes left out take the present value, so they neither move nor count as a difference.
    const Vector there(a.xr.value_or(here.x), a.yg.value_or(here.y), a.zb.value_or(here.z));
    if (here == there) return;
    // Only a time and a delay given as 0 take this short way; if either is left out, the
    // comparison is false and a tween starts. No tween means no messages, so onComplete isn't sent
    // here, nor when the object is already there.
    if (a.time == 0 && a.delay == 0 && !a.lookAt) return target->transform.SetLocalPosition(there);
    Start(target, std::move(a), Kind::move);
}

void sTween::rotateTo(const Target& target, Arguments a) {
    if (!target) return;
    const Vector here = target->transform.LocalEuler();
    const Vector there(a.xr.value_or(here.x), a.yg.value_or(here.y), a.zb.value_or(here.z));
    // Compares the angles as given. An x or y that is left out never matches, and such a call is
    // decided by the next test.
    if (a.xr == here.x && a.yg == here.y && std::abs(there.z - here.z) < 0.001f) return;
    // Different angles can describe the same rotation, so the rotations themselves are compared
    // too. The limit equals a difference of about 0.16 degrees.
    if (glm::dot(target->transform.LocalRotation(), engine::FromEuler(there)) > 0.999999f) return;
    Start(target, std::move(a), Kind::rotate);
}

// Skips the tween only if all three axes are given and equal the present scale. With one left out,
// a tween starts even when nothing will change.
void sTween::scaleTo(const Target& target, Arguments a) {
    if (!target) return;
    const Vector& here = target->transform.LocalScale();
    if (a.xr == here.x && a.yg == here.y && a.zb == here.z) return;
    Start(target, std::move(a), Kind::scale);
}

void sTween::fadeTo(const Target& target, Number time, Number delay, Number alpha, std::optional<EasingType> transition,
                    std::string onComplete, std::any onComplete_params) {
    // The short forms only pack their values into Arguments and call the form above of the same
    // name, so its checks hold for them as well.
    fadeTo(target, {.time = time,
                    .delay = delay,
                    .transition = transition,
                    .alpha = alpha,
                    .onComplete = {std::move(onComplete), std::move(onComplete_params)}});
}

void sTween::audioTo(const Target& target, Number time, Number delay, Number volume, Number pitch,
                     engine::Ref<engine::AudioSource> audioSource) {
    audioTo(target, {.time = time, .delay = delay, .volume = volume, .pitch = pitch, .audioSource = audioSource});
}

void sTween::lookTo(const Target& target, Number time, Number delay, const Vector& lookAt) {
    lookTo(target, {.time = time, .delay = delay, .lookAt = lookAt});
}

void sTween::moveTo(const Target& target, float time, float delay, const Vector& to,
                    std::optional<EasingType> transition) {
    // A Vector sets all three axes. To leave one as it is, use the form that takes Arguments.
    moveTo(target, {.time = time, .delay = delay, .transition = transition, .xr = to.x, .yg = to.y, .zb = to.z});
}

void sTween::moveBy(const Target& target, Number time, Number delay, Number x, Number y, Number z) {
    // An axis left out counts as a distance of 0.
    moveBy(target, {.time = time, .delay = delay, .xr = x, .yg = y, .zb = z});
}

void sTween::moveToWorld(const Target& target, Number time, Number delay, const Vector& to,
                         std::optional<EasingType> transition) {
    moveToWorld(target, {.time = time, .delay = delay, .transition = transition, .xr = to.x, .yg = to.y, .zb = to.z});
}

void sTween::rotateTo(const Target& target, Number time, Number delay, Number x, Number y, Number z,
                      std::optional<EasingType> transition) {
    // An axis left out keeps its present angle, since the numbers are passed on as optional
    // values.
    rotateTo(target, {.time = time, .delay = delay, .transition = transition, .xr = x, .yg = y, .zb = z});
}

void sTween::rotateBy(const Target& target, Number time, Number delay, Number x, Number y, Number z,
                      std::optional<EasingType> transition) {
    rotateBy(target, {.time = time, .delay = delay, .transition = transition, .xr = x, .yg = y, .zb = z});
}

void sTween::scaleTo(const Target& target, Number time, Number delay, Number x, Number y, Number z,
                     std::optional<EasingType> transition) {
    scaleTo(target, {.time = time, .delay = delay, .transition = transition, .xr = x, .yg = y, .zb = z});
}

// Turns only a little for the time of one frame and creates no tween, so it has to be called each
// frame. The target must not be null, as in the other Update operations.
void sTween::lookToUpdate(const Target& target, const Vector& lookAt, float lookSpeed, int axis) {
    FollowLook(target->transform, lookAt, lookSpeed, axis, true);
}

void sTween::lookToUpdateWorld(const Target& target, const Vector& lookAt, float lookSpeed, int axis) {
    FollowLook(target->transform, lookAt, lookSpeed, axis, false);
}

void sTween::moveToUpdate(const Target& target, Number time, Number x, Number y, Number z) {
    engine::Transform& transform = target->transform;
    // The time is the spring's smoothing time, not a duration, and the object follows closely with
    // the default.
    transform.SetLocalPosition(FollowMove(transform.LocalPosition(), time.value_or(0.05f), x, y, z));
}

void sTween::moveToUpdateWorld(const Target& target, Number time, Number x, Number y, Number z) {
    engine::Transform& transform = target->transform;
    // The default here is 1, much slower than the 0.05 of the local form: in a frame of 0.02
    // seconds, a gap of 10 shrinks only to about 9.99.
    transform.SetPosition(FollowMove(transform.Position(), time.value_or(1), x, y, z));
}
