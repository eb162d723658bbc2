#include "shell/HeaderPanel.h"

#include <algorithm>

#include "engine/scenefile/SceneValue.h"
#include "session/GameManager.h"
#include "shell/Header.h"

using namespace engine;

std::vector<HeaderPanel*> HeaderPanel::open;

HeaderPanel* HeaderPanel::Top() { return open.empty() ? nullptr : open.back(); }
bool HeaderPanel::IsOpen() const { return std::ranges::find(open, this) != open.end(); }

void HeaderPanel::Open() {
    std::erase(open, this);
    open.push_back(this);
    Owner().SetAsLastSibling();
    Get<PanelAnimation>()->MoveIn();
    panel->MoveIn();
}

void HeaderPanel::Close() {
    if (!std::erase(open, this)) return;
    Get<PanelAnimation>()->MoveOut();
    panel->MoveOut();
}

void HeaderPanel::OnButtonClose() {
    GameManager::PressedGUIButton();
    Cancel();
}

void HeaderPanel::Describe(Type<HeaderPanel>& type) { DescribePanel(type); }

void HeaderPanel::OnDisabled() { std::erase(open, this); }

void PanelButton::OnCreated() {
    Header* header = Owner().GetInParents<Header>(true);
    const SceneObject* object = header ? header->Owner().Child("Panels/" + panel) : nullptr;
    Ref<HeaderPanel> target = object ? object->Get<HeaderPanel>() : nullptr;
    Get<Button>()->interactable = bool(target);
    clicked = Get<Button>()->clicked.Add([this, target] {
        GameManager::PressedGUIButton();
        if (auto* left = Owner().GetInParents<HeaderPanel>()) left->Close();
        target->Open();
    });
}

void PanelButton::Describe(Type<PanelButton>& type) { FIELD(panel).Required(); }
