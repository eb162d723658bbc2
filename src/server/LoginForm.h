#pragma once
#include "engine/ui/InputField.h"

// One plain form for the login screen: an e-mail address and a password, to log in or to create an account with.
class LoginForm : public engine::Component {
public:
    engine::Ref<engine::InputField> email, password;
    engine::Ref<engine::Toggle> remember;
    engine::Ref<engine::Text> message;
    engine::Ref<engine::Button> offline;

    void OnStart() override;
    void OnLogIn();
    void OnCreate();
    static void Describe(engine::Type<LoginForm>& type);

private:
    bool IsFilledIn();
};
