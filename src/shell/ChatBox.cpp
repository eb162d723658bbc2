#include "shell/ChatBox.h"

#include <algorithm>

#include "engine/base/Strings.h"
#include "engine/scene/World.h"
#include "engine/scenefile/SceneValue.h"
#include "engine/scenes/Scenes.h"
#include "session/Chat.h"
#include "session/GameManager.h"
#include "session/HeaderMenu.h"

using namespace engine;

void ChatBox::Toggle() {
    GameManager::PressedGUIButton();
    isOpen = !isOpen;
    shield->SetActive(isOpen);
    tab->SetActive(!isOpen);
    if (!isOpen) {
        input->Deactivate();
        return panel->MoveOut();
    }
    SetUnread(0);
    panel->MoveIn();
    opened();
    input->Activate();
    HeaderMenu::Instance().ShowHelp(HeaderMenu::HelpID::chat, [this] {
        if (isOpen) input->Activate();  // a press on the tip took the keyboard away
    });
}

void ChatBox::SetAvailable(bool isAvailable) {
    if (isOpen && !isAvailable) Toggle();
    Owner().SetActive(isAvailable);
}

void ChatBox::OnButtonSend() {
    GameManager::PressedGUIButton();
    Send();
}

void ChatBox::OnSubmitted() { input->Value().empty() ? Toggle() : Send(); }

void ChatBox::Send() {
    const std::string text = input->Value();
    if (text.empty()) return;
    ChatManager::Instance().SendChatMessage(text);
    input->Set("", false);
    input->Activate();
}

void ChatBox::SetUnread(int count) {
    unread->SetActive(count > 0);
    if (count > 0) unread->GetInChildren<Text>(true)[0]->text = std::to_string(std::min(count, 99));
}

void ChatBox::SetText(const std::string& text) {
    Clear();
    for (const std::string& entry : Split(text, "\n"))
        if (!entry.empty()) AddText(entry);
}

Text& ChatBox::AddText(const std::string& text) {
    Text& added = *Instantiate(*line, line->Owner().Parent());
    added.text = text;
    return added;
}

void ChatBox::Clear() {
    for (SceneObject* child : line->Owner().Parent()->Children())
        if (child != &line->Owner()) World::Get().Destroy(child);
}

void ChatBox::Describe(Type<ChatBox>& type) {
    FIELD(panel).Required();
    FIELD(tab).Required();
    FIELD(shield).Required();
    FIELD(unread).Required();
    FIELD(scroll).Required();
    FIELD(line).Required();
    FIELD(silence).Required();
    FIELD(input).Required();
    CALL(OnButtonToggle);
    CALL(OnButtonSend);
    CALL(OnSubmitted);
}
