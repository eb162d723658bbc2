#include "session/HeaderMenu.h"

#include "core/base/Loc.h"
#include "engine/App.h"
#include "engine/base/Log.h"
#include "session/Requests.h"
#include "session/Tournaments.h"

using engine::Log;

static HeaderMenu* installed = nullptr;

static void Run(const HeaderMenu::CallbackFunction& callback) {
    if (callback) callback();
}

HeaderMenu& HeaderMenu::Instance() {
    struct Silent final : HeaderMenu {};
    static Silent silent;
    return installed ? *installed : silent;
}

void HeaderMenu::Install() { installed = this; }

HeaderMenu::~HeaderMenu() {
    if (installed == this) installed = nullptr;
}

void HeaderMenu::ShowMessageOK(const std::string& text, CallbackFunction callback) {
    if (text.empty()) return;
    Log::Info("Message: {}", text);
    Run(callback);
}

void HeaderMenu::ShowMessageOKCancel(const std::string& text, CallbackFunction callback, CallbackFunction, float,
                                     std::function<bool()>) {
    ShowMessageOK(text, std::move(callback));
}

void HeaderMenu::DisplayServerMessage(bool isOn) { GameManager::isServerProcessing = isOn; }

void HeaderMenu::ShowNotification(const std::string& msg, NotificationType, float, bool) {
    if (!msg.empty()) Log::Info("Notification: {}", msg);
}

void HeaderMenu::ShowMessageAvatar(const std::string&, CallbackFunction callback) { Run(callback); }

void HeaderMenu::ShowHelp(HelpID, CallbackFunction callback) { Run(callback); }

void HeaderMenu::ShowForcedPasswordChange(CallbackFunction done, CallbackFunction) { Run(done); }

void HeaderMenu::Leave(CallbackFunction leave) {
    const auto ask = whenSafeToReplace;  // it may be replaced while it runs
    ask ? ask(std::move(leave)) : leave();
}

void HeaderMenu::LeaveGame(CallbackFunction leave, const std::string& question) {
    const auto hasAnswered = std::make_shared<bool>(false);  // a question of the screen
    Leave([this, leave = std::move(leave), question, hasAnswered] {
        const bool isLeftBehind = GameManager::tournaments.tourNow.IsLeftBehind();
        if (!isLeftBehind && (question.empty() || *hasAnswered)) return leave();
        ShowMessageOKCancel(isLeftBehind ? Loc::T("TOURNAMENT_GOES_ON") : question, leave);
    });
    *hasAnswered = true;
}

void HeaderMenu::Exit(const std::string& question) {
    LeaveGame([this] { OnExitConfirm(); }, question);
}

void HeaderMenu::OnExitConfirm() { engine::App::Get().Quit(); }
