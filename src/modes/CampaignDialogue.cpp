#include "modes/CampaignDialogue.h"

#include <algorithm>
#include <cmath>

#include "core/base/GamePrefs.h"
#include "engine/scene/World.h"
#include "engine/scenefile/SceneValue.h"
#include "engine/scenes/Scenes.h"
#include "session/GameManager.h"
#include "session/HeaderMenu.h"
#include "session/Match.h"

using namespace engine;

std::string CampaignDialogue::backgroundName = "corruptedangel";
std::string CampaignDialogue::text =
    "Corrupted Angel: You have come to close what I opened.\n"
    "Eladwen: We have come to ask who held the key.\n"
    "Corrupted Angel: Somebody who was tired of knocking.\n"
    "Zaladar: Then he will not mind if we leave the door broken.\n"
    "Corrupted Angel: Do come in.";
std::string CampaignDialogue::seenKey;

void CampaignDialogue::OnStart() {
    HeaderMenu::Instance().HideHeader();
    HeaderMenu::Instance().closeTopmost = [this] {
        OnButtonSkip();
        return true;
    };
    Scenes::LoadBeside(backgroundName);
    FindBackground();
    ZoomBackgroundToFill();
}

void CampaignDialogue::Enter(CutsceneStateEnum next) {
    state = next;
    timeElapsed = 0;
}

void CampaignDialogue::OnFrame(float seconds) {
    using enum CutsceneStateEnum;
    constexpr float FADE = 2, PAUSE = 1;
    timeElapsed += seconds;
    ZoomBackgroundToFill();
    const float part = std::clamp(timeElapsed / FADE, 0.f, 1.f);
    switch (state) {
        case FADING:
            fade->color.a = 1 - part;
            if (part == 1) {
                fade->Owner().SetActive(false);
                Enter(PAUSING);
            }
            break;
        case PAUSING:
            if (timeElapsed < PAUSE) break;
            Enter(SHOWING);
            skipButton->SetActive(false);
            HeaderMenu::Instance().ShowMessageAvatar(text, [self = Ref(this)] {
                if (self) self->isToldAll = true;
            });
            break;
        case SHOWING:
            if (isToldAll && HeaderMenu::Instance().CanDrawOtherGUI()) Enter(HIDING);
            break;
        case HIDING:
            if (timeElapsed < PAUSE) break;
            fade->Owner().SetActive(true);
            Enter(FADING_OUT);
            break;
        case FADING_OUT:
            fade->color.a = part;
            if (part < 1) break;
            if (!seenKey.empty()) GamePrefs::SetInt(seenKey, 1);
            GameManager::match.mpGameOptions = {};
            GameManager::LoadScene("Gameplay");
            Enter(FINISHED);
            break;
        case FINISHED:
            break;
    }
}

// Before the first line and after the last there is nothing left but to go on.
void CampaignDialogue::OnButtonSkip() {
    using enum CutsceneStateEnum;
    GameManager::PressedGUIButton();
    if (state == FADING || state == PAUSING) Enter(HIDING);
}

void CampaignDialogue::FindBackground() {
    World::Get().Visit([&](SceneObject& object) {
        if (!backgroundCamera) backgroundCamera = object.Get<Camera>();
        if (object.name == "Plane") backgroundPlane = object.Get<QuadRenderer>();
        return true;
    });
    if (backgroundCamera) backgroundFov = backgroundCamera->fieldOfView;
}

// Narrows the view until the painting fills the window, whatever the window's shape.
void CampaignDialogue::ZoomBackgroundToFill() {
    if (!backgroundCamera || !backgroundPlane || backgroundCamera->orthographic) return;
    const Transform &eye = backgroundCamera->GetTransform(), &plane = backgroundPlane->GetTransform();
    const float distance = glm::dot(plane.Position() - eye.Position(), eye.Forward());
    if (distance <= 0) return;
    const glm::vec2 half = backgroundPlane->size * glm::vec2(plane.LossyScale()) / 2.f;
    const float slope = std::min(half.y / distance, half.x / (distance * backgroundCamera->Aspect()));
    backgroundCamera->fieldOfView = std::min(backgroundFov, 2 * glm::degrees(std::atan(slope)));
}

void CampaignDialogue::Describe(Type<CampaignDialogue>& type) {
    FIELD(fade).Required();
    FIELD(skipButton).Required();
    CALL(OnButtonSkip);
}
