#pragma once
#include "core/base/Routine.h"
#include "engine/ui/InputField.h"
#include "engine/ui/Lists.h"
#include "shell/HeaderPanel.h"

// What the player sees of the login: the menu, the forms to log in and to create an account, music and language. The
// LoginScreen of the same scene does what they ask for.
class LoginMenu : public engine::Component {
public:
    engine::Ref<HeaderPanel> menu, logInPanel, createPanel;
    engine::Ref<engine::InputField> email, password, newEmail, newPassword;
    engine::Ref<engine::Toggle> remember, rememberNew;  // one choice, on both forms
    engine::Ref<engine::Text> logInMessage, createMessage, knownAs, version;
    engine::Ref<engine::Button> offline;
    engine::Ref<engine::Image> musicIcon;
    engine::SpritePtr musicOn, musicOff;
    engine::Ref<engine::Dropdown> language;

    void OnStart() override;
    void OnFrame(float) override;

    void OnButtonMenu();
    void OnButtonLogIn();   // opens the form
    void OnButtonCreate();  // opens the other one
    void OnSubmitLogIn();
    void OnCancelLogIn();
    void OnSubmitCreate();
    void OnButtonGuest();  // asks for a name, so that only a password is missing
    void OnButtonClearCache();
    void OnButtonMusic();
    void OnLanguage(int index);
    static void Describe(engine::Type<LoginMenu>& type);

private:
    void OpenMenu();
    void CloseAll();
    void ShowMusic();
    Routine GetGuest();
    std::vector<engine::Subscription> wires;
};
