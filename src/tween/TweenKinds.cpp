// What each kind of tween does to its object: where it starts, its steps, and its end.
#include <algorithm>
#include <utility>

#include "engine/base/Random.h"
#include "engine/render/Renderer.h"
#include "tween/sTween.h"

using engine::clerp;
using engine::Color;
using engine::GetEasingFunction;
using engine::punch;

namespace {

// Turns are given as fractions for some kinds: 0.25 becomes 90 degrees.
constexpr float FULL_TURN = 360;
// An object scaled to nothing could never be scaled up by a factor again.
constexpr float SMALLEST_SCALE = 0.001f;

// Leaves out alpha, which a color tween doesn't touch.
sTween::Vector Channels(const Color& color) { return {color.r, color.g, color.b}; }

}  // namespace

void sTween::Step() {
    // The start values are read at the first step, not when the tween is made, so they include
    // whatever changed the object in between.
    if (!doneSetup) {
        Setup();
        doneSetup = true;
    }
    const bool hasNothingToChange = (args.type == FunctionType::fade || args.type == FunctionType::color) && !renderer;
    // This must come after Setup, which finds the renderer and, for a stab, sets the time. The
    // last step goes to End instead of Apply, so it sends no onUpdate, and a tween with no time
    // goes straight to its end.
    if (*args.time <= 0 || curTime >= 1 || hasNothingToChange) return End();
    Apply();
    if (TellsUpdates()) Send(args.onUpdate);
}

bool sTween::TellsUpdates() const {
    return args.type == FunctionType::scale || args.type == FunctionType::rotate ||
           (RunsByFrame() && args.type != FunctionType::stab);
}

// Kinds with their own setup return from the switch. The others only remember where they started
// and share the last line, where end holds the strength of the effect instead of a goal.
void sTween::Setup() {
    switch (args.type) {
        case FunctionType::fade:
        case FunctionType::color:
            return SetupColors();
        case FunctionType::move:
            return SetupMove();
        case FunctionType::rotate:
            return SetupRotate();
        case FunctionType::scale:
            return SetupScale();
        case FunctionType::audio:
        case FunctionType::stab:
            return SetupSource();
        case FunctionType::punchPosition:
        case FunctionType::shake:
            start = Position();
            break;
        case FunctionType::punchRotation:
            starte = GetTransform().LocalRotation();
            break;
        case FunctionType::punchScale:
            start = GetTransform().LocalScale();
            break;
        case FunctionType::look:
            break;
    }
    end = Given(Vector(0)) * (args.type == FunctionType::punchRotation ? FULL_TURN : 1);
}

// A fade uses only the x of start and end. Reverse swaps the two and writes the new start to the
// material at once, so the object doesn't show its old colour first.
void sTween::SetupColors() {
    renderer = Get<engine::Renderer>();
    if (!renderer) return;
    Color& color = renderer->MainColor();
    if (args.type == FunctionType::fade) {
        start.x = color.a;
        end.x = args.alpha.value_or(0);
        if (args.isReverse) std::swap(start, end);
        color.a = start.x;
    } else {
        start = Channels(color);
        // A channel left out counts as 0, not as the present one: with only red given as 1, the
        // colour goes to (1, 0, 0).
        end = Given(Vector(0));
        if (args.isReverse) std::swap(start, end);
        color = {start.x, start.y, start.z, color.a};
    }
}

void sTween::SetupSource() {
    if (!args.audioSource) args.audioSource = Get<engine::AudioSource>();
    if (args.type == FunctionType::audio) {
        end = {args.volume.value_or(1), args.pitch.value_or(1), 0};
        // Without a source the tween still runs its time and sends its messages, but changes
        // nothing.
        if (!args.audioSource) return;
        start = {args.audioSource->Volume(), args.audioSource->Pitch(), 0};
        if (args.isReverse) std::swap(start, end);
        return;
    }
    // A stab needs a source to play from, so one is added to the object if it has none.
    if (!args.audioSource) args.audioSource = Owner().Add<engine::AudioSource>();
    const float pitch = args.pitch.value_or(1);
    if (!args.clip) args.clip = args.audioSource->Clip();
    args.audioSource->SetClip(args.clip);
    args.audioSource->SetVolume(args.volume.value_or(1));
    args.audioSource->SetPitch(pitch);
    if (args.clip) args.audioSource->PlayOneShot(args.clip);
    // The tween lasts as long as the sound: a clip of 3 seconds at pitch 1.5 takes 2. Without a
    // clip, or with a pitch of 0 or less, the time is 0 and Step ends the tween right away.
    args.time = args.clip && pitch > 0 ? args.clip->Length() / pitch : 0;
}

void sTween::SetupMove() {
    if (args.isBezier) {
        // The path begins where the object stands, so the list has at least one point, which
        // PathPoint and End rely on. A second call would add the point again.
        args.beziers.insert(args.beziers.begin(), Position());
        args.orientToPath = args.orientToPath && !args.lookAt && !args.lookAtObject;
        return;
    }
    if (args.isBy) {
        // For a relative move, end is the distance and not a place. Apply moves by differences, so
        // other movement of the object in the meantime is kept.
        end = Given(Vector(0));
        return;
    }
    start = Position();
    end = Given(start);
    if (!args.isReverse) return;
    std::swap(start, end);
    // A reversed move jumps to its given place now and then travels back to where it was. The look
    // tweens started below turn it from that new place.
    SetPosition(start);
    if (args.lookAtObject)
        lookTo(&Owner(), {}, {}, args.lookAtObject->transform.Position());
    else if (args.lookAt)
        lookTo(&Owner(), {}, {}, *args.lookAt);
}

void sTween::SetupScale() {
    engine::Transform& transform = GetTransform();
    start = transform.LocalScale();
    if (args.isBy) {
        // Unlike a relative move, a relative scale is worked out as a fixed goal here. With a
        // scale of 2, a given 1.5 leads to 3 when multiplied and 3.5 when added. A left-out axis
        // keeps its size, as it counts as 1 or 0.
        end = args.isMultiply ? start * Given(Vector(1)) : start + Given(Vector(0));
        return;
    }
    end = Given(start);
    if (args.isReverse) std::swap(start, end);
}

void sTween::SetupRotate() {
    if (args.isBy) {
        // Multiplied turns are given in full circles, added ones in degrees.
        end = Given(Vector(0)) * (args.isMultiply ? FULL_TURN : 1);
        return;
    }
    const engine::Transform& transform = GetTransform();
    start = args.isWorld ? transform.Euler() : transform.LocalEuler();
    end = Given(start);
    if (args.isReverse) std::swap(start, end);
    for (int i = 0; i < 3; ++i) end[i] = clerp(start[i], end[i], 1);
    // Apply and End use only these quaternions for an absolute turn. They are made after the swap,
    // so a reversed tween starts at the given angles.
    starte = engine::FromEuler(start);
    ende = engine::FromEuler(end);
}

// Places the object for the present curTime. Since moves its memory forward, so it may be called
// only once for each step.
void sTween::Apply() {
    engine::Transform& transform = GetTransform();
    const Vector value = Ease(curTime);
    switch (args.type) {
        case FunctionType::fade:
            renderer->MainColor().a = value.x;
            break;
        case FunctionType::color: {
            Color& color = renderer->MainColor();
            // Alpha is taken from the material as it is now, so a fade can run beside a color
            // tween.
            color = {value.x, value.y, value.z, color.a};
            break;
        }
        case FunctionType::audio:
            if (!args.audioSource) break;
            args.audioSource->SetVolume(value.x);
            args.audioSource->SetPitch(value.y);
            break;
        case FunctionType::scale:
            transform.SetLocalScale(value);
            break;
        case FunctionType::rotate:
            if (args.isBy)
                transform.Rotate(Since(value), SpaceOfSteps());
            else
                SetRotation(glm::slerp(starte, ende, Curve(0, 1, curTime)));
            break;
        case FunctionType::move:
            ApplyMove(value);
            break;
        case FunctionType::punchPosition:
            transform.Translate(Since(Knock()), SpaceOfSteps());
            break;
        case FunctionType::punchRotation:
            transform.Rotate(Since(Knock()), SpaceOfSteps());
            break;
        case FunctionType::punchScale:
            transform.SetLocalScale(start + Knock());
            break;
        case FunctionType::shake: {
            // The range shrinks to nothing over time: with a strength of 2, at a quarter of the
            // time each axis moves by up to 1.5 either way. The first frame uses the full strength
            // without chance. As the offset is added to start, the steps don't add up to a drift.
            Vector offset = end * (1 - curTime);
            if (curTime > 0)
                for (int i = 0; i < 3; ++i) offset[i] = engine::Random::Range(-offset[i], offset[i]);
            SetPosition(start + offset);
            break;
        }
        case FunctionType::stab:
        case FunctionType::look:
            break;
    }
}

void sTween::ApplyMove(const Vector& value) {
    if (args.isBezier) {
        const Vector point = PathPoint(Curve(0, 1, curTime));
        // The object faces the next point before it moves there, because from the point itself
        // there would be no direction to look in. The very ends of the path are left out when it
        // only follows its path.
        if (args.lookAtObject || args.lookAt || (args.orientToPath && curTime > 0.01f && curTime < 0.99f)) Face(point);
        if (args.lookAt) GetTransform().LookAt(*args.lookAt);
        return SetPosition(point);
    }
    if (args.isBy)
        GetTransform().Translate(Since(value), SpaceOfSteps());
    else
        SetPosition(value);
    if (args.lookAtObject || args.lookAt) Face(value);
}

void sTween::End() {
    engine::Transform& transform = GetTransform();
    // A relative tween still has to cover what the last step left: of a distance of 10 with 9.7
    // done, Since gives the remaining 0.3.
    const Vector reached = args.isBy ? Ease(1) : end;
    switch (args.type) {
        case FunctionType::fade:
            if (renderer) renderer->MainColor().a = end.x;
            break;
        case FunctionType::audio:
            if (!args.audioSource) break;
            args.audioSource->SetVolume(end.x);
            args.audioSource->SetPitch(end.y);
            break;
        case FunctionType::move:
            if (args.isBezier)
                SetPosition(args.beziers.back());
            else if (args.isBy)
                transform.Translate(Since(reached), SpaceOfSteps());
            else
                SetPosition(end);
            break;
        case FunctionType::scale:
            transform.SetLocalScale(glm::length(end) < 1e-5f ? Vector(SMALLEST_SCALE) : end);
            break;
        case FunctionType::rotate:
            if (args.isBy)
                transform.Rotate(Since(reached), SpaceOfSteps());
            else
                SetRotation(ende);
            break;
        default:
            PutBack();
    }
    Send(args.onComplete);
    // Whoever gets onComplete may destroy this tween, so nothing of it may be touched before this
    // check.
    if (IsDestroyed()) return;
    // A tween without time must not loop, or it would end again at each step.
    if (args.loopType != LoopType::none && *args.time > 0 && CanLoop()) return StartAgain();
    engine::World::Get().DestroyNow(this);
}

bool sTween::CanLoop() const {
    // This depends on the order of FunctionType: a kind put in before color would become able to
    // loop.
    return args.type <= FunctionType::color;  // fade, move, scale, rotate and color
}

// Setup doesn't run again, so the values found at first stay in use. A plain loop starts over from
// them; the other kind goes back the way it came. As last isn't reset, a relative loop over a
// distance of 10 first jumps back by 10, while one that turns round goes on smoothly.
void sTween::StartAgain() {
    curTime = 0;
    if (args.loopType == LoopType::loop) return;
    std::swap(start, end);
    std::swap(starte, ende);
    std::ranges::reverse(args.beziers);
}

// What a stopped or finished effect leaves behind: the place, turn, size or colour that belongs to the
// object.
void sTween::PutBack() {
    switch (args.type) {
        case FunctionType::punchPosition:
        case FunctionType::shake:
            return SetPosition(start);
        case FunctionType::punchRotation:
            return GetTransform().SetLocalRotation(starte);
        case FunctionType::punchScale:
            return GetTransform().SetLocalScale(start);
        case FunctionType::color:
            if (renderer) renderer->MainColor() = {end.x, end.y, end.z, renderer->MainColor().a};
            return;
        default:
            return;
    }
}

// Finds the angles that face the point, and leaves the turning to a rotate tween with the same messages.
void sTween::Look() {
    engine::Transform& transform = GetTransform();
    const glm::quat before = transform.LocalRotation();
    const auto angles = [&] { return args.isWorld ? transform.Euler() : transform.LocalEuler(); };
    const Vector old = angles();
    // The object is really turned to read the angles, then put back, so that the rotate tween
    // starts from the old ones.
    transform.LookAt(args.lookAtObject ? args.lookAtObject->transform.Position() : args.lookAt.value_or(Vector(0)));
    const Vector facing = angles();
    transform.SetLocalRotation(before);

    // The copy keeps time, space and direction. With isReverse, the new tween therefore starts at
    // the facing angles and turns back to the old ones. Its onStart is emptied so that it doesn't
    // send that message too.
    Arguments turn = args;
    turn.type = FunctionType::rotate;
    turn.onStart = {};
    // An axis outside the mask gets its old angle as the goal and so stays as it is.
    turn.xr = args.axis & AxisType::x ? facing.x : old.x;
    turn.yg = args.axis & AxisType::y ? facing.y : old.y;
    turn.zb = args.axis & AxisType::z ? facing.z : old.z;
    init(&Owner(), std::move(turn));
    engine::World::Get().DestroyNow(this);
}

void sTween::Face(const Vector& point) {
    // The object to look at goes before the fixed point. The point passed in counts only when
    // neither is set, which is how a path gets its own direction as the target.
    const Vector target = args.lookAtObject ? args.lookAtObject->transform.Position() : args.lookAt.value_or(point);
    if (args.isBezier && args.isWorld)
        lookToUpdateWorld(&Owner(), target, *args.lookSpeed, args.axis);
    else
        lookToUpdate(&Owner(), target, *args.lookSpeed, args.axis);
}

// Fills each axis left out by the caller with the matching part of absent, so the caller of this
// decides what a missing axis means: the present value, 0 or 1.
sTween::Vector sTween::Given(const Vector& absent) const {
    return {args.xr.value_or(absent.x), args.yg.value_or(absent.y), args.zb.value_or(absent.z)};
}

float sTween::Curve(float from, float to, float value) const {
    return GetEasingFunction(*args.transition)(from, to, value);
}

sTween::Vector sTween::Ease(float value) const {
    return {Curve(start.x, end.x, value), Curve(start.y, end.y, value), Curve(start.z, end.z, value)};
}

// How far a relative tween has to go from its step before.
sTween::Vector sTween::Since(const Vector& value) { return value - std::exchange(last, value); }

// Here end is the strength on each axis. The result is an offset from the start, not a step, so
// positions and rotations pass it through Since.
sTween::Vector sTween::Knock() const { return {punch(end.x, curTime), punch(end.y, curTime), punch(end.z, curTime)}; }

// A smooth path through all points: the control point of each piece mirrors that of the piece before it.
sTween::Vector sTween::PathPoint(float way) const {
    const auto& points = args.beziers;
    const int pieces = static_cast<int>(points.size()) - 1;
    if (pieces < 1) return points.front();
    // With 3 pieces, way 0.5 gives 1.5, so piece 1 at u = 0.5. The clamp keeps way 1 in the last
    // piece with u = 1, and also catches easings that swing past either end.
    const int piece = std::clamp(static_cast<int>(way * static_cast<float>(pieces)), 0, pieces - 1);
    // With only two points the control point is their middle, which makes a straight line at even
    // speed.
    Vector control = pieces == 1 ? (points[0] + points[1]) * 0.5f : points[1] - (points[2] - points[0]) * 0.25f;
    // Each control point depends on the one before, so they are worked out from the first piece
    // on. For points 0, 1 and 2 on a line, the first is 1 - 2 / 4 = 0.5 and the next 2 * 1 - 0.5 =
    // 1.5. Mirroring at the shared point avoids a kink there.
    for (int i = 1; i <= piece; ++i) control = 2.0f * points[i] - control;
    const Vector &from = points[piece], &to = points[piece + 1];
    const float u = way * static_cast<float>(pieces) - static_cast<float>(piece);
    // A quadratic Bezier curve, written relative to from: u = 0 gives from, u = 1 gives to.
    return from + u * (2 * (1 - u) * (control - from) + u * (to - from));
}

sTween::Vector sTween::Position() const {
    return args.isWorld ? GetTransform().Position() : GetTransform().LocalPosition();
}

// Must use the same space as Position, since start was read there.
void sTween::SetPosition(const Vector& position) {
    args.isWorld ? GetTransform().SetPosition(position) : GetTransform().SetLocalPosition(position);
}

void sTween::SetRotation(const glm::quat& rotation) {
    args.isWorld ? GetTransform().SetRotation(rotation) : GetTransform().SetLocalRotation(rotation);
}
