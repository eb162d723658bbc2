#pragma once
#include "engine/ui/InputField.h"
#include "shell/HeaderPanel.h"

// Who the player is, in the server's words.
class StatusPanel : public HeaderPanel {
public:
    engine::Ref<engine::Text> status;
    engine::Ref<engine::Button> editButton;

    void Open() override;
    static void Describe(engine::Type<StatusPanel>& type);
};

// Changes name, e-mail address and password.
class AccountPanel : public HeaderPanel {
public:
    engine::Ref<engine::InputField> name, email, password;
    engine::Ref<engine::Text> cost, message;

    void Open() override;
    void OnButtonSubmit() { Send(false); }
    void OnButtonCheck() { Send(true); }  // asks whether it would work, and changes nothing
    void OnEditAccount(const std::string& reply);
    static void Describe(engine::Type<AccountPanel>& type);

private:
    struct Edit {
        std::string name, email, password;
        bool isCheck = false;
    };
    void Send(bool isCheck);
    void TakeOver(const Edit& edit);
    void ShowCost();
    Edit sent;
};

// Stands in the way of a login until the player has a new password, or logs out.
class PasswordPanel : public HeaderPanel {
public:
    engine::Ref<engine::InputField> first, second;
    engine::Ref<engine::Text> message;

    void Ask(std::function<void()> done, std::function<void()> loggedOut);
    void Cancel() override {}  // there is no way around it
    void OnButtonSubmit();
    void OnButtonLogOut();
    void OnChangePassword(const std::string& reply);
    static void Describe(engine::Type<PasswordPanel>& type);

private:
    void Finish(const std::function<void()>& then);
    std::function<void()> whenDone, whenLoggedOut;
    std::string sent;
};
