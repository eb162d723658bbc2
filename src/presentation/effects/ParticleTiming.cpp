/*
 * Starts and stops particle systems by time and removes the objects that carry them. Some
 * components add up the seconds of each step or frame and compare them with their limits; others
 * wait in a coroutine. Those that start late call HoldBack in OnCreated, before the wait begins,
 * so that the systems don't play too early. Where an object is destroyed matters for the order:
 * the stepping components test for it before they touch the particles.
 */
#include "presentation/effects/ParticleTiming.h"

#include "core/base/CoroutineManager.h"
#include "engine/base/Log.h"
#include "engine/base/Random.h"
#include "engine/base/Strings.h"
#include "engine/scene/World.h"
#include "engine/scenefile/SceneValue.h"
#include "engine/scenes/Scenes.h"
#include "tween/sTween.h"

using namespace engine;

namespace {

// Can be called each step, since Play is skipped while the system emits. The end is tested first
// and belongs to the stopped time: with start 0.5 and end 2, it plays at 0.5 and stops at 2. If
// both are equal it never plays.
void EmitBetween(const Ref<ParticleSystem>& particles, float time, float start, float end) {
    if (!particles) return;
    if (time >= end)
        particles->Stop();
    else if (time >= start && !particles->IsEmitting())
        particles->Play();
}

// Until its time comes, whatever the systems would do by themselves.
void HoldBack(ParticleSystem* particles) {
    if (!particles) return;
    // Nested systems each have a flag of their own, so switching off the outer one would not be
    // enough.
    for (auto* one : particles->Owner().GetInChildren<ParticleSystem>(true)) one->playOnStart = false;
    particles->StopAndClear();
}

}  // namespace

// The three tweens run side by side, the turn for secsPerRotation and the others for timeToRotate.
// The fade refers to destroy by its name, so the CALL in Describe must keep the same name.
void RotateAndEmit::OnCreated() {
    constexpr auto slowing = EasingType::easeOutQuad;
    sTween::rotateBy(objectToRotate, secsPerRotation, {}, {}, 1, {}, slowing);
    sTween::scaleTo(objectToRotate, timeToRotate, {}, endScale, endScale, endScale, slowing);
    sTween::fadeTo(objectToRotate, timeToRotate, {}, 0, {}, "destroy");
    // Without a delay the system may as well start by itself.
    if (emitDelay > 0) HoldBack(theParticleSystem.Get());
}

void RotateAndEmit::OnFixedStep(float seconds) {
    totalTime += seconds;
    EmitBetween(theParticleSystem, totalTime, emitDelay, emitDelay + timeToEmit);
}

// The turned object need not be a child of the owner, so both are removed.
void RotateAndEmit::destroy() {
    World::Get().Destroy(objectToRotate.Get());
    World::Get().Destroy(&Owner());
}

void RotateAndEmit::Describe(Type<RotateAndEmit>& type) {
    FIELD(objectToRotate);
    FIELD(timeToRotate);
    FIELD(secsPerRotation);
    FIELD(endScale);
    FIELD(theParticleSystem);
    FIELD(emitDelay);
    FIELD(timeToEmit);
    CALL(destroy);
}

void AnimateAndEmit::OnFixedStep(float seconds) {
    totalTime += seconds;
    // Destruction wins over emission: with emitDelay 1, timeToEmit 3 and timeUntilDestroy 2, the
    // particles start at 1 and the owner goes at 2, before the stop at 4 is reached.
    if (totalTime >= timeUntilDestroy) return destroy();
    EmitBetween(theParticleSystem, totalTime, emitDelay, emitDelay + timeToEmit);
}

void AnimateAndEmit::destroy() { World::Get().Destroy(&Owner()); }

void AnimateAndEmit::Describe(Type<AnimateAndEmit>& type) {
    FIELD(objectToAnimate);
    FIELD(timeToAnimate);
    FIELD(theParticleSystem);
    FIELD(emitDelay);
    FIELD(timeToEmit);
    FIELD(timeUntilDestroy);
    CALL(destroy);
}

void EmitAndDestroy::OnCreated() {
    if (auto* particles = Get<ParticleSystem>()) particles->Play();
}

void EmitAndDestroy::OnFixedStep(float seconds) {
    totalTime += seconds;
    if (totalTime >= timeUntilDestroy) return destroy();
    // Stop is repeated each step from timeToEmit until the owner is destroyed.
    if (auto* particles = Get<ParticleSystem>(); particles && totalTime >= timeToEmit) particles->Stop();
}

void EmitAndDestroy::destroy() { World::Get().Destroy(&Owner()); }

void EmitAndDestroy::Describe(Type<EmitAndDestroy>& type) {
    FIELD(timeToEmit);
    FIELD(timeUntilDestroy);
    CALL(destroy);
}

void DelayedEmit::OnCreated() { CoroutineManager::Start(Run(), Ref(this)); }

Routine DelayedEmit::Run() {
    // Held as a Ref and tested after each wait, because the system may be gone by then.
    const Ref particles = Get<ParticleSystem>();
    if (secondsToDelay > 0) {
        HoldBack(particles.Get());
        co_yield secondsToDelay;
    }
    if (particles) particles->Play();
    // Ordered before the wait below, so both times count from the start of emission. With
    // secondsToEmit 3 and secondsUntilDestroy 5, the last particles have 2 seconds to fade.
    if (shouldDestroyToo) World::Get().Destroy(&Owner(), secondsUntilDestroy);
    if (!shouldStopEmitting) co_return;
    co_yield secondsToEmit;
    if (particles) particles->Stop();
}

void DelayedEmit::Describe(Type<DelayedEmit>& type) {
    FIELD(secondsToDelay);
    FIELD(shouldStopEmitting);
    FIELD(secondsToEmit);
    FIELD(shouldDestroyToo);
    FIELD(secondsUntilDestroy);
}

void RandomDelayEmit::OnCreated() {
    HoldBack(Get<ParticleSystem>());
    emitDelay = Random::Range(minSecondsToDelay, maxSecondsToDelay);
}

void RandomDelayEmit::OnFrame(float seconds) {
    // A negative delay means that the particles have been started, which keeps Play to a single
    // call. A delay of exactly 0 still passes and plays on the next frame that takes time.
    if (emitDelay < 0) return;
    emitDelay -= seconds;
    auto* particles = Get<ParticleSystem>();
    if (emitDelay < 0 && particles) particles->Play();
}

void RandomDelayEmit::Describe(Type<RandomDelayEmit>& type) {
    FIELD(minSecondsToDelay);
    FIELD(maxSecondsToDelay);
}

void DelayedCreate::OnCreated() { CoroutineManager::Start(Run(), Ref(this)); }

Routine DelayedCreate::Run() {
    co_yield secondsToDelay;
    std::string name = templateNameToCreate;
    // A name such as "sfxSpark" is looked up as "vfxSpark".
    if (name.starts_with("sfx")) name = Replace(name, "sfx", "vfx");
    try {
        SceneObject* made = Instantiate(name);
        // Position and angles are set in world space before the object is attached. The template's
        // scale is read first and put back afterwards as the local one, so that attaching cannot
        // change it.
        const glm::vec3 scale = made->transform.LocalScale();
        made->transform.SetPosition(GetTransform().Position() + positionOffset);
        made->transform.SetEuler(rotation);
        made->SetParent(&Owner());
        made->transform.SetLocalScale(scale);
        if (shouldDestroyToo) World::Get().Destroy(made, secondsUntilDestroy);
    } catch (const SceneError& error) {
        // A template that cannot be made costs a line in the log; the error does not leave the
        // routine.
        Log::Error("{} cannot create {}: {}", Owner().name, name, error.what());
    }
}

void DelayedCreate::Describe(Type<DelayedCreate>& type) {
    FIELD(templateNameToCreate);
    FIELD(secondsToDelay);
    FIELD(shouldDestroyToo);
    FIELD(secondsUntilDestroy);
    FIELD(rotation);
    FIELD(positionOffset);
}

// Emission has to be switched on again here because OnDisabled switches it off. The routine then
// ends the puff after 1.1 seconds by disabling the component, which leads to OnDisabled.
void DustParticles::OnEnabled() {
    for (auto* particles : Owner().GetInChildren<ParticleSystem>(true)) {
        particles->emission = true;
        particles->Play(false);
    }
    CoroutineManager::Start(_WaitAndDisable(1.1f), Ref(this));
}

Routine DustParticles::_WaitAndDisable(float seconds) {
    co_yield seconds;
    SetEnabled(false);
}

// Leaves both the component and its object off, so another puff needs both switched on. Clearing
// the particles keeps old dust out of it.
void DustParticles::OnDisabled() {
    Owner().SetActive(false);
    for (auto* particles : Owner().GetInChildren<ParticleSystem>(true)) {
        particles->emission = false;
        particles->StopAndClear(false);
    }
}

void WarmParticleEmitter::OnCreated() {
    if (auto* particles = Get<ParticleSystem>()) particles->prewarm = true;
}
