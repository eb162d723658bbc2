/*
 * Fills one reusable box with texts and choices and runs the action behind the button that is
 * pressed. Show puts each action at the index of its button, and ShowInput builds on Show by
 * adding a text field and wrapping its callback. Clicks and submitted text, both wired in
 * OnCreated, end in Choose, which looks the action up by that index.
 */
#include "core/ui/MessageDialog.h"

#include "core/SessionHooks.h"
#include "core/base/Loc.h"
#include "engine/base/Strings.h"
#include "engine/scenefile/SceneValue.h"
#include "engine/ui/Pointer.h"

using namespace engine;

static void SetText(Text& label, const std::string& text) {
    label.SetTerm({});
    label.text = text;
}

void MessageDialog::OnCreated() {
    for (size_t i = 0; i < Buttons.size(); i++)
        if (Buttons[i]) wires.push_back(Buttons[i]->clicked.Add([this, i] { Choose(i); }));
    if (Input)
        wires.push_back(Input->submitted.Add([this](const std::string& text) {
            // Submitting nothing but spaces leaves the box open, while a click on the button
            // closes it and the blank text is then dropped.
            if (!Trim(text).empty()) Choose(0);
        }));
}

void MessageDialog::Show(const std::string& title, const std::string& body, const std::vector<Choice>& choices) {
    if (Input) Input->Owner().SetActive(false);
    SetText(*Title, title);
    SetText(*Body, body);
    // Sized by the buttons, not the choices: with three buttons and two choices the third stays
    // hidden with an empty action, and choices beyond the last button are ignored.
    actions.assign(Buttons.size(), {});
    for (size_t i = 0; i < Buttons.size(); i++) {
        SceneObject& button = Buttons[i]->Owner();
        button.SetActive(i < choices.size());
        if (i >= choices.size()) continue;
        const auto labels = button.GetInChildren<Text>(true);
        if (!labels.empty()) SetText(*labels[0], choices[i].first);
        actions[i] = choices[i].second;
    }
    Owner().SetAsLastSibling();
    Owner().SetActive(true);
    TakeKeyboard();
}

void MessageDialog::TakeKeyboard() {
    const Selectable* focused = Pointer::Get().Focused();
    const bool isQuestion = Buttons.size() > 1 && Buttons[1]->Owner().ActiveSelf();
    if (!isQuestion && (!focused || !focused->TakesText())) Buttons[0]->Focus();
}

void MessageDialog::ShowInput(const std::string& title, const std::string& body, const std::string& placeholder,
                              const std::string& okLabel, std::function<void(std::string)> entered) {
    const auto confirm = [this, entered = std::move(entered)] {
        const std::string text(Trim(Input->Value()));
        if (!text.empty()) entered(text);
    };
    Show(title, body, {{okLabel, confirm}, {Loc::T("Cancel"), nullptr}});
    // Has to follow Show, which hides the field for plain messages.
    Input->Owner().SetActive(true);
    Input->Set("", false);
    if (auto* label = dynamic_cast<Text*>(Input->placeholder.Get())) SetText(*label, placeholder);
    Input->Activate();
}

void MessageDialog::Choose(size_t index) {
    SessionHooks::PressedGUIButton("click");
    // Closes first, or a box that the action opens again would be closed at once.
    Owner().SetActive(false);
    // A copy, because Show reassigns actions and would destroy the function while it runs.
    const auto action = index < actions.size() ? actions[index] : nullptr;  // it may show the dialog anew
    if (action) action();
}

void MessageDialog::Describe(Type<MessageDialog>& type) {
    FIELD(Title).Required();
    FIELD(Body).Required();
    FIELD(Buttons).Required();
    FIELD(Input);
}
