#include "shell/Header.h"

#include "core/base/Loc.h"
#include "engine/App.h"
#include "engine/Input.h"
#include "engine/scene/World.h"
#include "engine/scenefile/SceneValue.h"
#include "engine/scenefile/Scenes.h"
#include "engine/ui/Pointer.h"
#include "server/Names.h"
#include "server/Requests.h"
#include "shell/Advisor.h"
#include "shell/MessageBoxes.h"
#include "shell/Notifications.h"
#include "shell/Speech.h"

using namespace engine;

void Header::Create() {
    SceneObject* object = Instantiate("HeaderMenu");
    object->name = "HeaderMenu";
    World::Get().Keep(*object);
    object->Get<Header>()->Install();
}

// --- messages ---

void Header::ShowMessageOK(const std::string& text, CallbackFunction callback) {
    if (!text.empty()) messageBoxes->Add({.text = GameManager::LocalizeServerError(text), .ok = std::move(callback)});
}

void Header::ShowMessageOKCancel(const std::string& text, CallbackFunction callback, CallbackFunction callbackCancel,
                                 float inputDelay) {
    if (text.empty()) return;
    messageBoxes->Add({.text = GameManager::LocalizeServerError(text),
                       .ok = std::move(callback),
                       .cancel = std::move(callbackCancel),
                       .isQuestion = true,
                       .inputDelay = inputDelay});
}

bool Header::IsShowingMessage() const { return messageBoxes->IsOpen() || speech->IsOpen(); }

void Header::DisplayServerMessage(bool isOn) {
    HeaderMenu::DisplayServerMessage(isOn);
    busyText->text = Loc::T("Contacting Server...");
    busyPanel->SetActive(isOn);
}

void Header::ShowNoWireless(bool isOn) { noWireless->SetActive(isOn); }

void Header::ShowNotification(const std::string& msg, NotificationType type, float timeToShow, bool priority) {
    if (priority) notifications->Clear();
    const bool isTalk = type == NotificationType::friends || type == NotificationType::chat;
    if (!msg.empty()) notifications->Add({msg, size_t(type), timeToShow, isTalk});
}

void Header::ClearNotifications() { notifications->Clear(); }

void Header::ShowMessageAvatar(const std::string& text, CallbackFunction callback) {
    speech->Say(text, std::move(callback));
}

void Header::ShowHelp(HelpID topic, CallbackFunction callback) {
    const std::string tip = Advisor::Take(topic);
    speech->Say(tip.empty() ? "" : "Advisor: " + tip, std::move(callback));
}

// --- the curtain, and who may draw ---

void Header::ShowHeader() {
    if (!std::exchange(isCurtainDown, true)) curtain->MoveIn();
}

void Header::HideHeader() {
    if (std::exchange(isCurtainDown, false)) curtain->MoveOut();
}

bool Header::IsCovered() const { return isCurtainDown || IsShowingMessage(); }

void Header::OnFrame(float) {
    wasCovered = IsCovered();
    if (Input::Get().WasPressed(Key::Escape) && !Pointer::Get().WroteText()) OnEscape();
}

// Closes what lies on top.
void Header::OnEscape() {
    if (messageBoxes->IsOpen()) return messageBoxes->Dismiss();
    if (speech->IsOpen()) return speech->OnSkip();
}

void Header::OnExitConfirm() {
    busyText->text = Loc::T("EXITING_MSG");
    busyPanel->SetActive(true);
    App::Get().Quit();
}

void Header::Describe(Type<Header>& type) {
    type.Field("messageBoxes", &Header::messageBoxes).Required();
    type.Field("notifications", &Header::notifications).Required();
    type.Field("speech", &Header::speech).Required();
    type.Field("curtain", &Header::curtain).Required();
    type.Field("busyPanel", &Header::busyPanel).Required();
    type.Field("busyText", &Header::busyText).Required();
    type.Field("noWireless", &Header::noWireless).Required();
}
