#pragma once
#include <string>

#include "core/ui/MessageDialog.h"

// The scene "Login": opens a session and goes on to the game. It asks and answers through the header's dialogs; the
// forms that players fill in lie over it, call its functions and listen to its signals.
class LoginScreen : public engine::Component {
public:
    static LoginScreen* Instance();  // null in other scenes

    struct Credentials {
        std::string email, password;
        bool remember = true;  // for the next start; the password goes to the desktop's keyring
        bool IsComplete() const { return !email.empty() && !password.empty(); }
    };
    static Credentials Remembered();
    static void Remember(const Credentials& credentials);  // or forgets them
    static bool HasOfflineLogin();                         // an online login has left what offline play needs

    void OnButtonPlay();  // with the remembered credentials
    void LogIn(const Credentials& credentials);
    void Create(const Credentials& credentials);
    void OnButtonOfflineLogin();
    void OnButtonClearCache();  // downloads, settings and credentials
    void OnButtonExit();

    engine::Signal<const std::string&> onMessage;  // what the forms should say: why it failed, that it goes on
    engine::Signal<> onCredentialsNeeded;          // Play was pressed, and nothing is remembered
    engine::Signal<> onLeaving;                    // the forms may close

    engine::Ref<MessageDialog> outdated;  // asks whether to get the newer version

    void OnCreated() override;
    void OnStart() override;
    void OnFrame(float) override;
    void OnLogin(const std::string& result);  // the session's answer
    static void Describe(engine::Type<LoginScreen>& type);

private:
    void Begin(const Credentials& credentials, bool create);
    void OfferOffline();
    void OfferPasswordReset();
    void FinishLogin();
    void GoOn();

    Credentials current;
    bool isLeaving = false;
};
