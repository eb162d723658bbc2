/*
 * Connects the fields of the login form to the LoginScreen. OnStart fills in the remembered login
 * and passes on the screen's messages; the two buttons then hand over what was typed, but only
 * once IsFilledIn agrees.
 */
#include "server/LoginForm.h"

#include "engine/base/Strings.h"
#include "engine/scenefile/SceneValue.h"
#include "server/LoginScreen.h"

using namespace engine;

void LoginForm::OnStart() {
    LoginScreen& screen = *LoginScreen::Instance();
    const LoginScreen::Credentials remembered = LoginScreen::Remembered();
    email->Set(remembered.email, false);
    password->Set(remembered.password, false);
    offline->interactable = LoginScreen::HasOfflineLogin();
    // Captures the text's Ref and not the form, and tests it, since a message may arrive after the
    // form is gone.
    screen.onMessage.Add([text = message](const std::string& news) {
        if (text) text->text = news;
    });
}

// The first field that still waits for something takes the keyboard.
bool LoginForm::IsFilledIn() {
    // Spaces alone count as empty, and the search stops at the first such field, so the e-mail
    // address comes before the password.
    for (InputField* field : {email.Get(), password.Get()})
        if (Trim(field->Value()).empty()) return field->Activate(), false;
    return true;
}

void LoginForm::OnLogIn() {
    if (IsFilledIn()) LoginScreen::Instance()->LogIn({email->Value(), password->Value(), remember->IsOn()});
}

void LoginForm::OnCreate() {
    if (IsFilledIn()) LoginScreen::Instance()->Create({email->Value(), password->Value(), remember->IsOn()});
}

void LoginForm::Describe(Type<LoginForm>& type) {
    type.Field("email", &LoginForm::email).Required();
    type.Field("password", &LoginForm::password).Required();
    type.Field("remember", &LoginForm::remember).Required();
    type.Field("message", &LoginForm::message).Required();
    type.Field("offline", &LoginForm::offline).Required();
    type.Call("OnLogIn", &LoginForm::OnLogIn);
    type.Call("OnCreate", &LoginForm::OnCreate);
}
