#pragma once
#include <string>

#include "core/base/Routine.h"
#include "engine/base/Clock.h"
#include "engine/base/Signal.h"
#include "engine/scene/SceneObject.h"

namespace GameManager {

// The login. Nothing of it is ever logged or written to the settings file.
struct Session {
    bool isOffline = true;     // operations answer from what the last online login left, or do nothing
    bool hasInternet = false;  // the server answered the start-up probe
    bool loggedOn = false;
    bool wasKickedOut = false;   // the server refused the session; the login screen says so
    std::string login = "beta";  // the account's e-mail address
    std::string password;        // the hash that unsealed accounts send until they log in
    std::string typedPassword, loginToken, loginKey;
    bool passwordChangeRequested = false;
    std::string playerAPIKey = "(none)";
    engine::Clock::WallTime lastLogin{};
};
inline Session session;

// After every refresh: the player's records are new.
inline engine::Signal<> onLoginRefresh;

// Answers with the message "OnLogin" and "OK" or a text to show.
void Login(const std::string& name, const std::string& password, engine::Ref<engine::SceneObject> callback);
void CreateAccount(const std::string& name, const std::string& password, engine::Ref<engine::SceneObject> callback);
// A user of the web portal; its token is his password. His account comes with the first login.
void LoginKongregate(int userId, const std::string& authToken, engine::Ref<engine::SceneObject> callback);
void LogOut();
std::string NormalizePassword(std::string_view password);

// Reads the player's records again.
void LoginRefresh(float delay = 0, bool offlineRefresh = false);
Routine _LoginRefresh(float delay);

// A new account's hero, 1 to 10. The screen (GameManager::screenManagerObject) hears "OnCreateHero" with "OK" or a text
// to show, and "OnSuggestPlayerNames" with names to show.
void CreateHero(int hero);
void SuggestPlayerNames(bool isMale);
// The account. Replies come as "OnEditAccount" and "OnChangePassword".
void EditAccount(const std::string& newName, const std::string& newEmail, const std::string& newPassword, bool check,
                 engine::Ref<engine::SceneObject> callback);
void ChangePassword(const std::string& newPassword, engine::Ref<engine::SceneObject> callback);
void PasswordChanged(const std::string& newPassword);
void GetStatus();  // fills HeaderMenu's status text

}  // namespace GameManager
