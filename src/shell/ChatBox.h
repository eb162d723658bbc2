#pragma once
#include <string>

#include "engine/ui/InputField.h"
#include "engine/ui/Motion.h"
#include "engine/ui/Scroll.h"

// The chat's box at the left edge: its lines, and where the player writes. What stands in it is the ChatManager's.
class ChatBox : public engine::Component {
public:
    engine::Ref<engine::PanelAnimation> panel;
    engine::Ref<engine::SceneObject> tab, shield;  // opens it; a press beside the open box closes it
    engine::Ref<engine::SceneObject> unread;       // on the tab, with the number as its text
    engine::Ref<engine::ScrollRect> scroll;
    engine::Ref<engine::Text> line;            // the one that the others are copied from
    engine::Ref<engine::SceneObject> silence;  // says that nobody has written here
    engine::Ref<engine::InputField> input;

    engine::Signal<> opened;

    bool IsOpen() const { return isOpen; }
    void Toggle();
    void SetAvailable(bool isAvailable);  // in this scene
    bool IsAvailable() const { return Owner().ActiveSelf(); }
    void Send();

    void SetUnread(int count);
    void SetText(const std::string& text);  // lines with tags
    engine::Text& AddText(const std::string& text);
    void Clear();

    void OnButtonToggle() { Toggle(); }
    void OnButtonSend();
    void OnSubmitted();  // Enter: sends, or closes the box when there is nothing to send
    static void Describe(engine::Type<ChatBox>& type);

private:
    bool isOpen = false;
};
