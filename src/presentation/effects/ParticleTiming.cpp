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
    for (auto* one : particles->Owner().GetInChildren<ParticleSystem>(true)) one->playOnStart = false;
    particles->StopAndClear();
}

}  // namespace

void RotateAndEmit::OnCreated() {
    constexpr auto slowing = EasingType::easeOutQuad;
    sTween::rotateBy(objectToRotate, secsPerRotation, {}, {}, 1, {}, slowing);
    sTween::scaleTo(objectToRotate, timeToRotate, {}, endScale, endScale, endScale, slowing);
    sTween::fadeTo(objectToRotate, timeToRotate, {}, 0, {}, "destroy");
    if (emitDelay > 0) HoldBack(theParticleSystem.Get());
}

void RotateAndEmit::OnFixedStep(float seconds) {
    totalTime += seconds;
    EmitBetween(theParticleSystem, totalTime, emitDelay, emitDelay + timeToEmit);
}

void RotateAndEmit::destroy() {
    World::Get().Destroy(objectToRotate.Get());
    World::Get().Destroy(&Owner());
}

void RotateAndEmit::Describe(Type<RotateAndEmit>& type) {
    type.Field("objectToRotate", &RotateAndEmit::objectToRotate);
    type.Field("timeToRotate", &RotateAndEmit::timeToRotate);
    type.Field("secsPerRotation", &RotateAndEmit::secsPerRotation);
    type.Field("endScale", &RotateAndEmit::endScale);
    type.Field("theParticleSystem", &RotateAndEmit::theParticleSystem);
    type.Field("emitDelay", &RotateAndEmit::emitDelay);
    type.Field("timeToEmit", &RotateAndEmit::timeToEmit);
    type.Call("destroy", &RotateAndEmit::destroy);
}

void AnimateAndEmit::OnFixedStep(float seconds) {
    totalTime += seconds;
    if (totalTime >= timeUntilDestroy) return destroy();
    EmitBetween(theParticleSystem, totalTime, emitDelay, emitDelay + timeToEmit);
}

void AnimateAndEmit::destroy() { World::Get().Destroy(&Owner()); }

void AnimateAndEmit::Describe(Type<AnimateAndEmit>& type) {
    type.Field("objectToAnimate", &AnimateAndEmit::objectToAnimate);
    type.Field("timeToAnimate", &AnimateAndEmit::timeToAnimate);
    type.Field("theParticleSystem", &AnimateAndEmit::theParticleSystem);
    type.Field("emitDelay", &AnimateAndEmit::emitDelay);
    type.Field("timeToEmit", &AnimateAndEmit::timeToEmit);
    type.Field("timeUntilDestroy", &AnimateAndEmit::timeUntilDestroy);
    type.Call("destroy", &AnimateAndEmit::destroy);
}

void EmitAndDestroy::OnCreated() {
    if (auto* particles = Get<ParticleSystem>()) particles->Play();
}

void EmitAndDestroy::OnFixedStep(float seconds) {
    totalTime += seconds;
    if (totalTime >= timeUntilDestroy) return destroy();
    if (auto* particles = Get<ParticleSystem>(); particles && totalTime >= timeToEmit) particles->Stop();
}

void EmitAndDestroy::destroy() { World::Get().Destroy(&Owner()); }

void EmitAndDestroy::Describe(Type<EmitAndDestroy>& type) {
    type.Field("timeToEmit", &EmitAndDestroy::timeToEmit);
    type.Field("timeUntilDestroy", &EmitAndDestroy::timeUntilDestroy);
    type.Call("destroy", &EmitAndDestroy::destroy);
}

void DelayedEmit::OnCreated() { CoroutineManager::Start(Run(), Ref(this)); }

Routine DelayedEmit::Run() {
    const Ref particles = Get<ParticleSystem>();
    if (secondsToDelay > 0) {
        HoldBack(particles.Get());
        co_yield secondsToDelay;
    }
    if (particles) particles->Play();
    if (shouldDestroyToo) World::Get().Destroy(&Owner(), secondsUntilDestroy);
    if (!shouldStopEmitting) co_return;
    co_yield secondsToEmit;
    if (particles) particles->Stop();
}

void DelayedEmit::Describe(Type<DelayedEmit>& type) {
    type.Field("secondsToDelay", &DelayedEmit::secondsToDelay);
    type.Field("shouldStopEmitting", &DelayedEmit::shouldStopEmitting);
    type.Field("secondsToEmit", &DelayedEmit::secondsToEmit);
    type.Field("shouldDestroyToo", &DelayedEmit::shouldDestroyToo);
    type.Field("secondsUntilDestroy", &DelayedEmit::secondsUntilDestroy);
}

void RandomDelayEmit::OnCreated() {
    HoldBack(Get<ParticleSystem>());
    emitDelay = Random::Range(minSecondsToDelay, maxSecondsToDelay);
}

void RandomDelayEmit::OnFrame(float seconds) {
    if (emitDelay < 0) return;
    emitDelay -= seconds;
    auto* particles = Get<ParticleSystem>();
    if (emitDelay < 0 && particles) particles->Play();
}

void RandomDelayEmit::Describe(Type<RandomDelayEmit>& type) {
    type.Field("minSecondsToDelay", &RandomDelayEmit::minSecondsToDelay);
    type.Field("maxSecondsToDelay", &RandomDelayEmit::maxSecondsToDelay);
}

void DelayedCreate::OnCreated() { CoroutineManager::Start(Run(), Ref(this)); }

Routine DelayedCreate::Run() {
    co_yield secondsToDelay;
    std::string name = templateNameToCreate;
    if (name.starts_with("sfx")) name = Replace(name, "sfx", "vfx");
    try {
        SceneObject* made = Instantiate(name);
        const glm::vec3 scale = made->transform.LocalScale();
        made->transform.SetPosition(GetTransform().Position() + positionOffset);
        made->transform.SetEuler(rotation);
        made->SetParent(&Owner());
        made->transform.SetLocalScale(scale);
        if (shouldDestroyToo) World::Get().Destroy(made, secondsUntilDestroy);
    } catch (const SceneError& error) {
        Log::Error("{} cannot create {}: {}", Owner().name, name, error.what());
    }
}

void DelayedCreate::Describe(Type<DelayedCreate>& type) {
    type.Field("templateNameToCreate", &DelayedCreate::templateNameToCreate);
    type.Field("secondsToDelay", &DelayedCreate::secondsToDelay);
    type.Field("shouldDestroyToo", &DelayedCreate::shouldDestroyToo);
    type.Field("secondsUntilDestroy", &DelayedCreate::secondsUntilDestroy);
    type.Field("rotation", &DelayedCreate::rotation);
    type.Field("positionOffset", &DelayedCreate::positionOffset);
}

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
