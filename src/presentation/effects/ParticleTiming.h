/*
 * Declares small components that differ in what drives their clock and in who ends them. Three
 * count fixed steps, one counts frames, and two wait in a routine. Their times come from the scene
 * through Describe, and most default to 0, which means at once.
 */
#pragma once
#include <string>

#include "core/base/Routine.h"
#include "engine/render/ParticleSystem.h"

// Particle effects that start late, stop after a while and end themselves. Times are seconds. Stopping lets the
// particles that fly live on.

// Turns, grows and fades an object while particles are emitted.
class RotateAndEmit : public engine::Component {
public:
    engine::Ref<engine::SceneObject> objectToRotate;
    // The turn and the growth have separate durations; the fade shares timeToRotate, and its end
    // removes the object.
    float timeToRotate = 0, secsPerRotation = 0, endScale = 0;
    engine::Ref<engine::ParticleSystem> theParticleSystem;
    // timeToEmit counts from the end of emitDelay, not from creation.
    float emitDelay = 0, timeToEmit = 0;
    void OnCreated() override;
    void OnFixedStep(float seconds) override;
    // Reached by name when the fade ends.
    void destroy();
    static void Describe(engine::Type<RotateAndEmit>& type);

private:
    float totalTime = 0;
};

// Emits within a window of time, then destroys its owner at a fixed age.
class AnimateAndEmit : public engine::Component {
public:
    engine::Ref<engine::SceneObject> objectToAnimate;
    float timeToAnimate = 0;
    engine::Ref<engine::ParticleSystem> theParticleSystem;
    // timeUntilDestroy counts from the first step, not from the end of emission; left at 0, it
    // destroys the owner on that step.
    float emitDelay = 0, timeToEmit = 0, timeUntilDestroy = 0;
    void OnFixedStep(float seconds) override;
    void destroy();
    static void Describe(engine::Type<AnimateAndEmit>& type);

private:
    float totalTime = 0;
};

// Plays the owner's own particle system from creation; timeToEmit and timeUntilDestroy both count
// from there.
class EmitAndDestroy : public engine::Component {
public:
    float timeToEmit = 0, timeUntilDestroy = 0;
    void OnCreated() override;
    void OnFixedStep(float seconds) override;
    void destroy();
    static void Describe(engine::Type<EmitAndDestroy>& type);

private:
    float totalTime = 0;
};

// Plays the owner's system after a delay, and can then stop it, destroy the owner, or both.
class DelayedEmit : public engine::Component {
public:
    float secondsToDelay = 0;
    bool shouldStopEmitting = false;
    // Counts from the start of emission and matters only with shouldStopEmitting.
    float secondsToEmit = 0;
    bool shouldDestroyToo = false;
    // Also counts from the start of emission, so it should exceed secondsToEmit if the last
    // particles are to be seen.
    float secondsUntilDestroy = 0;
    void OnCreated() override;
    static void Describe(engine::Type<DelayedEmit>& type);

private:
    Routine Run();
};

// Picks its delay once, at creation, so copies of one effect don't all start together.
class RandomDelayEmit : public engine::Component {
public:
    float minSecondsToDelay = 0, maxSecondsToDelay = 0;
    void OnCreated() override;
    void OnFrame(float seconds) override;
    static void Describe(engine::Type<RandomDelayEmit>& type);

private:
    // Seconds left to wait; below 0 once the particles have been started.
    float emitDelay = 0;
};

// Makes a template's object beside itself after a while.
class DelayedCreate : public engine::Component {
public:
    std::string templateNameToCreate;
    float secondsToDelay = 0;
    bool shouldDestroyToo = false;
    // Counts from the making of the object and removes that object, not the owner.
    float secondsUntilDestroy = 0;
    // The angles are in world space, and the offset is added to the owner's world position without
    // being turned with it.
    glm::vec3 rotation{0}, positionOffset{0};
    void OnCreated() override;
    static void Describe(engine::Type<DelayedCreate>& type);

private:
    Routine Run();
};

// One puff each time it is enabled.
class DustParticles : public engine::Component {
public:
    void OnEnabled() override;
    void OnDisabled() override;
    static void Describe(engine::Type<DustParticles>&) {}

private:
    Routine _WaitAndDisable(float seconds);
};

class WarmParticleEmitter : public engine::Component {
public:
    void OnCreated() override;
    static void Describe(engine::Type<WarmParticleEmitter>&) {}
};
