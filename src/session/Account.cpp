/*
 * Sends the player's account requests to the server and passes on the answers. Each public
 * function starts a routine that posts a form, waits, and reads the shared result as a Reply. The
 * answer then goes to the present screen, to a callback object or to the header menu. The routines
 * take their arguments by value, because they run on after the caller has returned.
 */
#include "core/base/Analytics.h"
#include "core/base/CoroutineManager.h"
#include "core/base/Loc.h"
#include "engine/base/Log.h"
#include "engine/base/Strings.h"
#include "session/Chat.h"
#include "session/Decks.h"
#include "session/GameManager.h"
#include "session/HeaderMenu.h"
#include "session/Names.h"
#include "session/Player.h"
#include "session/RealTimeLink.h"
#include "session/Requests.h"
#include "session/Session.h"

using namespace engine;

namespace {

// Without a screen the message is dropped.
void TellScreen(std::string_view message, const std::string& text) {
    if (GameManager::screenManagerObject) GameManager::screenManagerObject->Send(message, text);
}

Routine _SuggestPlayerNames(bool isMale) {
    // Shared with the request, so the result stays alive on both sides of the wait.
    const auto result = std::make_shared<NetworkingResult>();
    co_yield GameManager::DoPost("suggestnames.php", FormText().Add("male", isMale ? "True" : "False"), true, result);
    const Reply reply(*result);
    if (reply.IsError())
        GameManager::ShowRefusal(reply);
    else
        TellScreen("OnSuggestPlayerNames", reply.Text());
}

Routine _ChooseHero(int hero) {
    using namespace GameManager;
    const auto result = std::make_shared<NetworkingResult>();
    const FormText form = FormText().Add("name", "Player" + player.playerId).Add("hero", hero);
    co_yield DoPost("create.php", form, true, result);
    const Reply reply(*result);
    if (!reply.IsOK()) {
        // A refusal is only shown to the player; other failures also go to the log, cut to 200
        // characters.
        if (!reply.IsRefused()) Log::Warning("Create error: {}", reply.Message().substr(0, 200));
        TellScreen("OnCreateHero", reply.Message());
        co_return;
    }
    // A new player's first deck is his whole library, so one list fills both.
    player.library = decks.playerDeck = reply.Numbers(1);
    Analytics::Event("create", {{"hero", std::to_string(hero)}});
    player.playerName = "New Player";
    TellScreen("OnCreateHero", "OK");
    // The player's data must be in place by now, since the steps from here on treat him as logged
    // in.
    ChatManager::Instance().OnLogin();
    LoginRefresh();
    LoadScene("MainMenu");
    LinkConnectToServer();
}

// Sends just what differs from the present account. If only the name is new, the form holds
// new_name and, on request, check.
Routine _EditAccount(std::string newName, std::string newEmail, std::string newPassword, bool check,
                     Ref<SceneObject> callback, std::string message) {
    using namespace GameManager;
    FormText form;
    if (newName != player.playerName) form.Add("new_name", newName);
    const bool isNewEmail = newEmail != session.login;
    if (isNewEmail) form.Add("new_email", newEmail);
    // An empty typedPassword marks a login without a typed password, and the form then uses other
    // field names. Otherwise a new password or address goes along with the current password, while
    // a new name alone does not.
    if (session.typedPassword.empty()) {  // he came from the web portal
        if (!newPassword.empty()) form.Add("new_password", Md5Sum(newPassword));
    } else {
        if (!newPassword.empty()) form.Add("new_pw", newPassword);
        if (!newPassword.empty() || isNewEmail) form.Add("current_pw", session.typedPassword);
    }
    if (check) form.Add("check", 1);
    const auto result = std::make_shared<NetworkingResult>();
    co_yield DoPost("edit_account.php", form, true, result);
    // The object that asked may have been destroyed during the wait.
    if (callback) callback->Send(message, Reply(*result).Message());
}

Routine _GetStatus() {
    const auto result = std::make_shared<NetworkingResult>();
    co_yield GameManager::DoPost("status.php", FormText("id=status"), false, result);
    // The error text is localized first, and the figures in the result afterwards.
    HeaderMenu::Instance().SetStatusText(
        GameManager::LocalizeFigures(GameManager::LocalizeServerError(Reply(*result).Message())));
}

}  // namespace

void GameManager::SuggestPlayerNames(bool isMale) { CoroutineManager::Start(_SuggestPlayerNames(isMale)); }

void GameManager::CreateHero(int hero) { CoroutineManager::Start(_ChooseHero(hero)); }

void GameManager::EditAccount(const std::string& newName, const std::string& newEmail, const std::string& newPassword,
                              bool check, Ref<SceneObject> callback) {
    CoroutineManager::Start(_EditAccount(newName, newEmail, newPassword, check, callback, "OnEditAccount"));
}

// Passing the present name and address makes them count as unchanged, so only the password is
// sent. The answer arrives under a message name of its own.
void GameManager::ChangePassword(const std::string& newPassword, Ref<SceneObject> callback) {
    CoroutineManager::Start(
        _EditAccount(player.playerName, session.login, newPassword, false, callback, "OnChangePassword"));
}

// An empty typedPassword has to stay empty: filling it would make _EditAccount treat the session
// as one with a typed password.
void GameManager::PasswordChanged(const std::string& newPassword) {
    if (!session.typedPassword.empty()) session.typedPassword = newPassword;
    session.passwordChangeRequested = false;
}

// Online, a waiting text stands in the header until the reply replaces it. Offline, the status is
// put together from the player's values already in memory, with no request.
void GameManager::GetStatus() {
    if (!session.isOffline) {
        HeaderMenu::Instance().SetStatusText(Loc::T("Contacting Server..."));
        CoroutineManager::Start(_GetStatus());
        return;
    }
    HeaderMenu::Instance().SetStatusText(fmt::format(
        "{}\n{}\n\n{}\n{}\n{}\n{}", FormatPlayerName(player.playerName, player.playerStatus, player.guildTag),
        Loc::T("STATUS_OFFLINE"), Loc::T("STATUS_EXPERIENCE", player.playerExp),
        Loc::T("STATUS_LEVEL", player.playerLevel), Loc::T("STATUS_GOLD", player.playerMoney),
        Loc::T("STATUS_VESSARITE", player.playerShadowVessarite)));
}
