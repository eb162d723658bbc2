#pragma once
#include <functional>

#include "engine/ui/InputField.h"

// The question box of the newer screens; data/templates/MessageDialog.json is one. A press of any button closes it, and
// then runs what the button stands for, which may ask the next question in the same box.
class MessageDialog : public engine::Component {
public:
    engine::Ref<engine::Text> Title, Body;
    std::vector<engine::Ref<engine::Button>> Buttons;  // as many choices it can show
    engine::Ref<engine::InputField> Input;

    using Choice = std::pair<std::string, std::function<void()>>;  // a label, and an action or none
    void Show(const std::string& title, const std::string& body, const std::vector<Choice>& choices);
    // Asks for a text. `entered` gets it without the space around it, and only when something is left.
    void ShowInput(const std::string& title, const std::string& body, const std::string& placeholder,
                   const std::string& okLabel, std::function<void(std::string)> entered);
    void TakeKeyboard();  // Enter closes a mere message, unless a text is being written
    bool IsOpen() const { return Owner().ActiveSelf(); }

    void OnCreated() override;
    static void Describe(engine::Type<MessageDialog>& type);

private:
    void Choose(size_t index);
    std::vector<std::function<void()>> actions;
    std::vector<engine::Subscription> wires;
};
