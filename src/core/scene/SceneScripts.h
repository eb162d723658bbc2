#pragma once
#include "core/base/Routine.h"
#include "engine/audio/AudioClip.h"
#include "engine/render/Texture.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Canvas.h"

// Small scripts that scenes and effect templates put on their objects. Times are seconds.

class DelayedDestroy : public engine::Component {
public:
    float timeUntilDestroy = 0;
    void OnFrame(float seconds) override;
    static void Describe(engine::Type<DelayedDestroy>& type);

private:
    float counter = 0;
};

// Destroys another object, also while it is disabled itself.
class DestroyObject : public engine::Component {
public:
    engine::Ref<engine::SceneObject> _object;
    float timeToDestroy = 0;
    void OnStart() override;
    static void Describe(engine::Type<DestroyObject>& type);

private:
    Routine _Destroy();
};

// Ends an effect: its particle systems stop emitting, later the object goes. They also follow its scale.
class ParticleSystemFixer : public engine::Component {
public:
    float timeToEmit = 2, timeToDestroy = 2;
    void OnStart() override;
    static void Describe(engine::Type<ParticleSystemFixer>& type);

private:
    Routine _Run();
};

// Scrolls the texture of its object's renderer upward.
class TexturePan : public engine::Component {
public:
    float scrollSpeed = 1;  // textures a second
    void OnFrame(float) override;
    static void Describe(engine::Type<TexturePan>& type);
};

// Sends two objects apart while they fade, and destroys its own.
class ActivatedScript : public engine::Component {
public:
    engine::Ref<engine::SceneObject> wave1, wave2;
    void OnStart() override;
    static void Describe(engine::Type<ActivatedScript>& type);
};

class PlaySound : public engine::Component {
public:
    std::shared_ptr<engine::AudioClip> clip;
    float volume = 1, pitch = 1, delay = 0, offset = 0;
    void OnStart() override;
    static void Describe(engine::Type<PlaySound>& type);
};

class DisableSelfEvent : public engine::Component {
public:
    void DisableSelf() { Owner().SetActive(false); }
    static void Describe(engine::Type<DisableSelfEvent>& type);
};

// Switches its object's children on, one frame after it was enabled.
class ActivateChildren : public engine::Component {
public:
    bool shouldActivateChildren = false;
    void OnEnabled() override { update = shouldActivateChildren; }
    void OnFrame(float) override;
    static void Describe(engine::Type<ActivateChildren>& type);

private:
    bool update = false;
};

// Hides its object's renderer, and its children, while any of some objects is active.
class ExclusiveRender : public engine::Component {
public:
    std::vector<engine::Ref<engine::SceneObject>> objectsToCheck;
    bool disableChildren = true;
    void OnFrame(float) override;
    static void Describe(engine::Type<ExclusiveRender>& type);
};

// The first press sends a message by name to its object and those above.
class BroadcastClick : public engine::Component {
public:
    std::string methodName;
    void OnPointerDown(engine::PointerEvent&) override;
    static void Describe(engine::Type<BroadcastClick>& type);

private:
    bool sentMessage = false;
};

// Shows its canvas through the camera "UI Camera" that outlives the scenes, or through the scene's own without that.
class SetToUICamera : public engine::Component {
public:
    engine::Ref<engine::Camera> standaloneSceneCamera;
    void OnStart() override;
    static void Describe(engine::Type<SetToUICamera>& type);
};

class SetToWorldCamera : public engine::Component {
public:
    void OnStart() override;
    static void Describe(engine::Type<SetToWorldCamera>&) {}
};

// While it is enabled, the pointer reaches the new canvas instead of the old one.
class SwitchUICameras : public engine::Component {
public:
    engine::Ref<engine::Canvas> oldCanvas, newCanvas;
    void OnEnabled() override { oldCanvas->catchesPointer = false, newCanvas->catchesPointer = true; }
    void OnDisabled() override;
    static void Describe(engine::Type<SwitchUICameras>& type);
};

// Asks for a scene after some seconds.
class DelayedLoadScene : public engine::Component {
public:
    float delay = 0;
    std::string sceneToLoad;
    void OnFrame(float seconds) override;
    static void Describe(engine::Type<DelayedLoadScene>& type);

private:
    float totalTime = 0;
};

// Leads to a scene from the one that it stands in: at once, or from a button, after it has made room for the next one.
class LoadSceneWorkaround : public engine::Component {
public:
    std::vector<engine::Ref<engine::SceneObject>> gameObjectsToDestroy;
    std::string loadSceneOnStartup;
    void OnStart() override;
    void DestroyScene(std::string nextSceneToLoad);
    static void Describe(engine::Type<LoadSceneWorkaround>& type);
};
