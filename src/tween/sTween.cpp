/*
 * Starts, advances, counts and stops the tweens on an object. init adds one as a component, and
 * its constructor fills in what the arguments leave open. OnFrame and Simulate lead to Update,
 * which uses up the delay, then once stops rivals of the same kind, takes over the rigid body and
 * sends onStart, and after that hands over to Step or Look. Once doneSetup is set, Update leaves
 * the kinds named in RunsByFrame alone, and OnFrame advances them itself.
 */
#include "tween/sTween.h"

#include "engine/Collider.h"

using engine::World;

namespace {

float DefaultLookSpeed(sTween::FunctionType type) { return type == sTween::FunctionType::move ? 8.0f : 1.0f; }

EasingType DefaultTransition(sTween::FunctionType type) {
    using enum sTween::FunctionType;
    return type == fade || type == audio || type == color ? EasingType::linear : EasingType::easeInOutCubic;
}

// The loops below walk this separate list, so a tween that StopTween removes does not disturb the
// iteration.
std::vector<sTween*> TweensOf(const sTween::Target& target) {
    return target ? target->GetAll<sTween>() : std::vector<sTween*>();
}

}  // namespace

sTween::sTween(Arguments arguments) : args(std::move(arguments)) {
    // Update dereferences time and delay without asking, so they must hold values from here on.
    args.time = args.time.value_or(1);
    args.delay = args.delay.value_or(0);
    args.transition = args.transition.value_or(DefaultTransition(args.type));
    args.lookSpeed = args.lookSpeed.value_or(DefaultLookSpeed(args.type));
}

void sTween::init(const Target& target, Arguments arguments) {
    if (target) target->Add<sTween>(std::move(arguments));
}

// Tweens that still wait for their delay count too, so IsMoving is already true for them.
int sTween::tweenCount(const Target& target) {
    int count = 0;
    if (target)
        for (const auto& component : target->Components()) count += dynamic_cast<sTween*>(component.get()) != nullptr;
    return count;
}

void sTween::stop(const Target& target) {
    for (sTween* tween : TweensOf(target)) tween->StopTween();
}

void sTween::stopType(const Target& target, FunctionType type) {
    for (sTween* tween : TweensOf(target))
        if (tween->args.type == type) tween->StopTween();
}

void sTween::Simulate(const Target& target, float seconds) {
    for (sTween* tween : TweensOf(target)) tween->Update(seconds);
}

sTween::Vector sTween::GetRotatingTo(const Target& target) {
    for (const sTween* tween : TweensOf(target))
        if (tween->args.type == FunctionType::rotate) return tween->end;
    return Vector(0);
}

void sTween::Update(float deltaTime) {
    if (IsDestroyed()) return;  // an earlier one in the same pass stopped it
    if (*args.delay > 0) {
        // The rest of the delay is kept because the surplus belongs to the tween: with 0.1 left
        // and a step of 0.25, the delay ends at -0.15 and 0.15 seconds go into the motion.
        const float left = *args.delay;
        *args.delay -= deltaTime;
        if (*args.delay > 0) return;
        deltaTime -= left;
    }
    if (!inProgress) {
        checkForConflicts();
        inProgress = true;
        enableKinematic();
        Send(args.onStart);
        if (IsDestroyed()) return;
    }
    if (args.type == FunctionType::look) return Look();
    // curTime is a fraction of the whole: with time 2, a step of 0.5 adds 0.25. A kind that runs
    // by frame reaches Step from here only until it is set up, with curTime unchanged.
    if (!RunsByFrame())
        curTime += deltaTime / *args.time;
    else if (doneSetup)
        return;
    Step();
}

void sTween::OnFrame(float seconds) {
    if (!doneSetup || !RunsByFrame()) return Update(seconds);
    curTime += seconds / *args.time;
    Step();
}

// These go on at the pace of the frames, whatever Simulate does.
bool sTween::RunsByFrame() const {
    switch (args.type) {
        case FunctionType::move:
            return args.isBezier;
        case FunctionType::color:
        case FunctionType::punchPosition:
        case FunctionType::punchRotation:
        case FunctionType::punchScale:
        case FunctionType::shake:
        case FunctionType::stab:
            return true;
        default:
            return false;
    }
}

void sTween::StopTween() {
    if (IsDestroyed()) return;
    if (doneSetup) PutBack();
    World::Get().DestroyNow(this);
}

// The newest tween of a kind wins. One that still waits for its delay neither stops others nor is stopped.
void sTween::checkForConflicts() {
    for (sTween* other : Owner().GetAll<sTween>())
        if (other != this && other->inProgress && other->args.type == args.type) other->StopTween();
}

void sTween::enableKinematic() {
    using enum FunctionType;
    if (args.type == fade || args.type == color || args.type == audio || args.type == stab || args.type == look) return;
    auto* found = Get<engine::RigidBody>();
    // A body that was kinematic before is not recorded in body, so OnDisabled leaves it kinematic.
    if (!found || found->kinematic) return;
    found->kinematic = true;
    body = found;
}

void sTween::OnEnabled() {
    if (inProgress) enableKinematic();
}

void sTween::OnDisabled() {
    if (body) body->kinematic = false;
    body = nullptr;
}

void sTween::Send(const Message& message) {
    if (message.name.empty()) return;
    engine::SceneObject& receiver = message.target ? *message.target : Owner();
    receiver.Send(message.name, message.parameter);
}
