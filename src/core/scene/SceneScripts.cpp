/*
 * Gives scene objects small behaviours of their own, from timed destruction and effects to the
 * choice of cameras and changes of scene. The components don't call each other: each acts on its
 * own object, on references set in the scene, or through a manager such as CoroutineManager and
 * SessionHooks. Waiting is done in two ways, by adding up frame times in OnFrame or by a routine
 * that OnStart or a call sets going and that resumes after each co_yield.
 */
#include "core/scene/SceneScripts.h"

#include <algorithm>
#include <cmath>

#include "core/AudioManager.h"
#include "core/SceneUtility.h"
#include "core/SessionHooks.h"
#include "core/base/CoroutineManager.h"
#include "engine/base/Clock.h"
#include "engine/base/Log.h"
#include "engine/render/ParticleSystem.h"
#include "engine/scenefile/SceneValue.h"
#include "tween/sTween.h"

using namespace engine;

void DelayedDestroy::OnFrame(float seconds) {
    // Adds up frame lengths, so the object goes on the first frame that reaches the limit: with a
    // limit of 1 and frames of 0.4 the sum runs 0.4, 0.8, 1.2 and the third frame destroys it. A
    // limit of 0 destroys it on the first frame.
    counter += seconds;
    if (counter >= timeUntilDestroy) World::Get().Destroy(&Owner());
}

void DelayedDestroy::Describe(Type<DelayedDestroy>& type) { FIELD(timeUntilDestroy); }

void DestroyObject::OnStart() { CoroutineManager::Start(_Destroy(), Ref(this)); }

Routine DestroyObject::_Destroy() {
    co_yield timeToDestroy;
    // The reference is resolved after the wait, so this acts on what it points to then, not at the
    // start.
    World::Get().Destroy(_object.Get());
}

void DestroyObject::Describe(Type<DestroyObject>& type) {
    FIELD(_object).Required();
    FIELD(timeToDestroy);
}

void ParticleSystemFixer::OnStart() { CoroutineManager::Start(_Run(), Ref(this)); }

Routine ParticleSystemFixer::_Run() {
    // The waits add up: with the defaults, emission stops 2.1 seconds after the start and the
    // object goes at 4.1.
    co_yield 0.1f;
    for (auto* particles : Owner().GetInChildren<ParticleSystem>()) particles->scaleWithHierarchy = true;
    co_yield timeToEmit;
    // The systems are looked up again instead of being kept from before the wait, during which
    // some may have been added or destroyed.
    for (auto* particles : Owner().GetInChildren<ParticleSystem>()) particles->Stop(false);
    co_yield timeToDestroy;
    World::Get().Destroy(&Owner());
}

void ParticleSystemFixer::Describe(Type<ParticleSystemFixer>& type) {
    FIELD(timeToEmit);
    FIELD(timeToDestroy);
}

void TexturePan::OnFrame(float) {
    auto* renderer = Get<Renderer>();
    // Taken from the clock and not from a sum of its own, so objects with the same speed scroll in
    // step. The remainder keeps the offset small however long the game runs: 2.5 seconds at speed
    // 1 give 0.5.
    if (renderer) renderer->OwnMaterial().textureOffset = {0, std::fmod(Clock::SinceStart() * scrollSpeed, 1.f)};
}

void TexturePan::Describe(Type<TexturePan>& type) { FIELD(scrollSpeed); }

void ActivatedScript::OnStart() {
    const auto send = [](const Ref<SceneObject>& wave, float x) {
        if (!wave) return;
        // Only x is to change, so the present y and z are handed back as targets.
        const glm::vec3 from = wave->transform.LocalPosition();
        sTween::moveTo(wave, 0.5f, 0, x, from.y, from.z);
        sTween::fadeTo(wave, 0.5f, 0, 0);
    };
    send(wave1, -18);
    send(wave2, 18);
    // The delay of 1 outlasts the half-second tweens, so they can finish even if the waves hang
    // below this object.
    World::Get().Destroy(&Owner(), 1);
}

void ActivatedScript::Describe(Type<ActivatedScript>& type) {
    FIELD(wave1).Required();
    FIELD(wave2).Required();
}

void PlaySound::OnStart() { AudioManager::PlaySoundClip(clip, volume, pitch, delay, offset); }

void PlaySound::Describe(Type<PlaySound>& type) {
    FIELD(clip).Required();
    FIELD(volume);
    FIELD(pitch);
    FIELD(delay);
    FIELD(offset);
}

void DisableSelfEvent::Describe(Type<DisableSelfEvent>& type) { CALL(DisableSelf); }

void ActivateChildren::OnFrame(float) {
    // Takes the flag that OnEnabled set and clears it, so the children are switched once for each
    // time this is enabled, and one that is switched off later stays off.
    if (!std::exchange(update, false)) return;
    // The list is fetched before the first switch, since waking a child can run scripts that
    // change it.
    const auto children = Owner().Children();
    for (SceneObject* child : children) child->SetActive(true);
}

void ActivateChildren::Describe(Type<ActivateChildren>& type) { FIELD(shouldActivateChildren); }

void ExclusiveRender::OnFrame(float) {
    // An empty list and empty references count as nothing active, so the object is then shown.
    const bool visible =
        std::ranges::none_of(objectsToCheck, [](auto& object) { return object && object->ActiveInHierarchy(); });
    // Only the renderer is hidden, and below it the children; the object itself stays active,
    // because OnFrame has to go on running to show it again.
    if (auto* renderer = Get<Renderer>()) renderer->visible = visible;
    if (!disableChildren) return;
    const auto children = Owner().Children();
    // Repeated on each frame, so with disableChildren set, a child can't keep a state that other
    // code gives it.
    for (SceneObject* child : children) child->SetActive(visible);
}

void ExclusiveRender::Describe(Type<ExclusiveRender>& type) {
    FIELD(objectsToCheck);
    FIELD(disableChildren);
}

void BroadcastClick::OnPointerDown(PointerEvent&) {
    // The flag is set before the message goes out, so a press that arrives while it is being
    // handled sends nothing. Nothing here clears it again: it is one message for the life of the
    // component.
    if (std::exchange(sentMessage, true)) return;
    Log::Info("Sending message: {}", methodName);
    Owner().SendUpwards(methodName);
}

void BroadcastClick::Describe(Type<BroadcastClick>& type) { FIELD(methodName).Required(); }

// Null both when no object has the name and when the one found has no camera, so callers need a
// single test.
static Camera* CameraNamed(const char* name) {
    const SceneObject* holder = World::Get().Find(name);
    return holder ? holder->Get<Camera>() : nullptr;
}

void SetToUICamera::OnStart() {
    Camera* shared = CameraNamed("UI Camera");
    auto* canvas = Get<Canvas>();
    if (canvas && shared) {
        canvas->camera = shared;
        canvas->planeDistance = 10;
    }
    // Done even without a canvas here. The scene's own camera is the exact opposite of the shared
    // one: off when that was found, on when it wasn't.
    if (standaloneSceneCamera) standaloneSceneCamera->Owner().SetActive(!shared);
}

void SetToUICamera::Describe(Type<SetToUICamera>& type) { FIELD(standaloneSceneCamera); }

void SetToWorldCamera::OnStart() {
    Camera* shared = CameraNamed("World Camera");
    auto* canvas = Get<Canvas>();
    // Without the shared camera the canvas keeps the one that it has; there is no substitute to
    // switch on here.
    if (canvas && shared) canvas->camera = shared;
}

void SwitchUICameras::OnDisabled() {
    // Gives the pointer back to the old canvas, whatever the two were set to before. Either canvas
    // may already be gone when this is disabled, for instance while a scene is torn down, so each
    // is tested by itself.
    if (oldCanvas) oldCanvas->catchesPointer = true;
    if (newCanvas) newCanvas->catchesPointer = false;
}

void SwitchUICameras::Describe(Type<SwitchUICameras>& type) {
    FIELD(oldCanvas).Required();
    FIELD(newCanvas).Required();
}

void DelayedLoadScene::OnFrame(float seconds) {
    totalTime += seconds;
    if (totalTime >= delay) SessionHooks::LoadScene(sceneToLoad);
}

void DelayedLoadScene::Describe(Type<DelayedLoadScene>& type) {
    FIELD(delay);
    FIELD(sceneToLoad).Required();
}

// Takes the name by value: the routine keeps its copy across the wait, when the component's string
// may no longer exist.
static Routine _LoadOnStartup(std::string scene) {
    co_yield NextFrame;
    Log::Info("LoadSceneWorkaround Start");
    SessionHooks::LoadScene(scene);
}

void LoadSceneWorkaround::OnStart() {
    // An empty name means that this component only serves calls of DestroyScene.
    if (!loadSceneOnStartup.empty()) CoroutineManager::Start(_LoadOnStartup(loadSceneOnStartup), Ref(this));
}

// Its own object may be among those that go.
static Routine _DestroyScene(std::vector<Ref<SceneObject>> objects, std::string next) {
    // Spaces the steps out, 0.3 seconds in all: the objects are destroyed first, memory is freed
    // once they have had time to go, and only then is the next scene asked for. Freeing earlier
    // could find their resources still in use.
    constexpr float PAUSE = 0.1f;
    Log::Info("LoadSceneWorkaround DestroyScene");
    co_yield PAUSE;
    for (const auto& object : objects) World::Get().Destroy(object.Get());
    co_yield PAUSE;
    Utility::FreeMemory();
    co_yield PAUSE;
    // Only the exact name "WorldMap" is exchanged for its proxy; other names pass unchanged.
    SessionHooks::LoadScene(next == "WorldMap" ? "WorldMapProxy" : next);
}

void LoadSceneWorkaround::DestroyScene(std::string nextSceneToLoad) {
    // Started without the Ref(this) that the other routines get, since this component may be
    // destroyed halfway through and the load must still follow. For the same reason the routine
    // works on its own copies of the list and the name.
    CoroutineManager::Start(_DestroyScene(gameObjectsToDestroy, std::move(nextSceneToLoad)));
}

void LoadSceneWorkaround::Describe(Type<LoadSceneWorkaround>& type) {
    FIELD(gameObjectsToDestroy);
    FIELD(loadSceneOnStartup);
    CALL(DestroyScene);
}
