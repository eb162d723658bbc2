#pragma once
#include <string>

#include "engine/render/Renderer.h"
#include "engine/ui/Controls.h"

// What is told before a map's first mission, over a painting of its own: the scene `backgroundName`. The mission's
// match begins afterwards.
class CampaignDialogue : public engine::Component {
public:
    static std::string backgroundName;
    static std::string text;     // lines such as "Boris: Well met."
    static std::string seenKey;  // the setting that remembers it was told; empty: none

    engine::Ref<engine::Image> fade;
    engine::Ref<engine::SceneObject> skipButton;  // speakers have their own

    void OnStart() override;
    void OnFrame(float seconds) override;
    void OnButtonSkip();
    static void Describe(engine::Type<CampaignDialogue>& type);

private:
    enum class CutsceneStateEnum { FADING, PAUSING, SHOWING, HIDING, FADING_OUT, FINISHED };
    void Enter(CutsceneStateEnum next);
    void FindBackground();
    void ZoomBackgroundToFill();

    CutsceneStateEnum state = CutsceneStateEnum::FADING;
    float timeElapsed = 0;  // in this state
    bool isToldAll = false;
    engine::Ref<engine::Camera> backgroundCamera;
    engine::Ref<engine::QuadRenderer> backgroundPlane;
    float backgroundFov = 0;
};
