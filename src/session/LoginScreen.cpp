/*
 * Lets the player into the game with the remembered account, typed credentials, a new account or
 * offline. The login's answer comes to OnLogin; success goes on through FinishLogin, which may
 * stop at an outdated version, to GoOn, which loads the next scene. `current` carries the
 * credentials from Begin to OnLogin, which remembers them, and `isLeaving` stops further attempts
 * once the scene is being left. Callbacks that need the screen hold a Ref and test it, since the
 * screen may be gone when a dialog is answered.
 */
#include "session/LoginScreen.h"

#include "cardmodel/CardCatalogue.h"
#include "core/AudioManager.h"
#include "core/base/BuildConfig.h"
#include "core/base/CoroutineManager.h"
#include "core/base/GamePrefs.h"
#include "core/base/Loc.h"
#include "engine/base/Strings.h"
#include "engine/net/HttpCache.h"
#include "engine/net/HttpRequest.h"
#include "engine/net/OpenUrl.h"
#include "engine/scenefile/SceneValue.h"
#include "session/GameManager.h"
#include "session/HeaderMenu.h"
#include "session/Names.h"
#include "session/Player.h"
#include "session/Preloader.h"
#include "session/Requests.h"
#include "session/Session.h"

using namespace engine;

namespace {

// The line break belongs to the prefix, so "PWRESET\nWrong password" is shown as "Wrong password".
constexpr std::string_view RESET_OFFER = "PWRESET\n";
Ref<LoginScreen> instance;

HeaderMenu& Header() { return HeaderMenu::Instance(); }

// Takes the email by value: the routine goes on after its caller has returned.
Routine _ResetPassword(std::string email) {
    const ServerMessage busy;
    const auto result = std::make_shared<NetworkingResult>();
    // Escaped, since a plus sign or ampersand in the email would otherwise change the query.
    co_yield NetworkingManager::Get(BuildConfig::supportHost + "customersupport.php?a=pw&login=" + EscapeUrl(email),
                                    result);
    Header().ShowMessageOK(result->error.empty() ? result->response : Loc::T("SERVER_ERROR_RETRY"));
}

// Versions compare as decimal numbers: 5.4 is newer than 5.30.
bool IsOutdated() {
    // Text that is no number counts as 0, so an unreadable latest version doesn't make the game
    // outdated.
    return ParseFloat(BuildConfig::latestVersion).value_or(0) > ParseFloat(BuildConfig::version).value_or(0);
}

}  // namespace

LoginScreen* LoginScreen::Instance() { return instance.Get(); }

LoginScreen::Credentials LoginScreen::Remembered() {
    return {GamePrefs::GetString("email"), GamePrefs::GetString("password")};
}

// Without `remember`, the email is emptied and the password deleted; Remembered is then
// incomplete, and Play asks for credentials.
void LoginScreen::Remember(const Credentials& credentials) {
    GamePrefs::SetString("email", credentials.remember ? credentials.email : "");
    if (credentials.remember)
        GamePrefs::SetString("password", credentials.password);
    else
        GamePrefs::DeleteKey("password");
}

bool LoginScreen::HasOfflineLogin() { return !GamePrefs::GetString("offline_login").empty(); }

void LoginScreen::OnCreated() { instance = this; }

void LoginScreen::OnStart() {
    Preloader::CheckInternet();
    CoroutineManager::Start(CardCatalogue::CacheUsableByData());
    AudioManager::Instance().Play("MainTheme2023", true);
    Header().HideHeader();
}

void LoginScreen::OnFrame(float) {
    // The exchange clears the flag as it reads it, so one kick gives one message and not one in
    // every frame.
    if (!std::exchange(GameManager::session.wasKickedOut, false)) return;
    onMessage(Loc::T("LOGGED_OUT"));
    Header().ShowMessageOK(Loc::T("LOGGED_OUT"));
}

void LoginScreen::OnButtonPlay() {
    GameManager::PressedGUIButton("click");
    const Credentials remembered = Remembered();
    // The connection comes first: without one, even remembered credentials lead to the offline
    // offer.
    if (!GameManager::session.hasInternet)
        OfferOffline();
    else if (remembered.IsComplete())
        Begin(remembered, false);
    else
        onCredentialsNeeded();
}

void LoginScreen::LogIn(const Credentials& credentials) {
    GameManager::PressedGUIButton("click");
    if (GameManager::session.hasInternet)
        Begin(credentials, false);
    else
        OfferOffline();
}

void LoginScreen::Create(const Credentials& credentials) {
    GameManager::PressedGUIButton("click");
    Begin(credentials, true);
}

void LoginScreen::Begin(const Credentials& credentials, bool create) {
    // Cleaned before the check for completeness: "  Ann " becomes "ann", and an email of nothing
    // but spaces counts as missing.
    current = {ToLower(Trim(credentials.email)), GameManager::NormalizePassword(credentials.password),
               credentials.remember};
    if (isLeaving || !current.IsComplete()) return;
    Header().DisplayServerMessage(true);
    // An earlier offline attempt may have left this true, and OnLogin would then not remember the
    // credentials.
    GameManager::session.isOffline = false;
    (create ? GameManager::CreateAccount : GameManager::Login)(current.email, current.password, &Owner());
}

void LoginScreen::OfferOffline() {
    if (HasOfflineLogin())
        Header().ShowMessageOKCancel(Loc::T("OFFLINE_LOGIN_ASK"), [screen = Ref(this)] {
            if (screen) screen->OnButtonOfflineLogin();
        });
    else
        Header().ShowMessageOK(Loc::T("OFFLINE_LOGIN_MISSING"));
}

void LoginScreen::OnButtonOfflineLogin() {
    GameManager::PressedGUIButton("click");
    if (isLeaving) return;
    // Tells OnLogin not to remember `current`, which this way in doesn't fill.
    GameManager::session.isOffline = true;
    GameManager::Login("", "", &Owner());
}

void LoginScreen::OnButtonClearCache() {
    GameManager::PressedGUIButton("click");
    HttpCache::Clear();
    // This also removes "offline_login", so offline play isn't offered again until that has been
    // written anew.
    GamePrefs::DeleteAll();
}

void LoginScreen::OnButtonExit() { Header().Exit(); }

void LoginScreen::OnLogin(const std::string& result) {
    Header().DisplayServerMessage(false);
    const bool isResetOffer = result.starts_with(RESET_OFFER);
    const std::string message = isResetOffer ? result.substr(RESET_OFFER.size()) : result;
    onMessage(GameManager::LocalizeServerError(message));
    // The offer follows the message, so the player has been told why the login failed before he is
    // asked.
    if (isResetOffer) return OfferPasswordReset();
    // Success is exactly "OK"; any other text is an error to be shown.
    if (message != "OK") return Header().ShowMessageOK(message);

    // Only after a success, so a mistyped password doesn't replace credentials that worked.
    if (!GameManager::session.isOffline) Remember(current);
    if (!GameManager::session.passwordChangeRequested) return FinishLogin();
    const Ref screen(this);
    // Only the first callback goes on to the game; the second leaves the player on this screen
    // with the login prompt.
    Header().ShowForcedPasswordChange(
        [screen] {
            if (screen) screen->FinishLogin();
        },
        [screen] {
            if (screen) screen->onMessage(Loc::T("LOGIN_MSG"));
        });
}

void LoginScreen::OfferPasswordReset() {
    // After an offline attempt there may be no email to reset a password for.
    if (current.email.empty()) return;
    // The email is copied, as `current` may hold another by the time the player answers.
    Header().ShowMessageOKCancel(Loc::T("PASSWORD_RESET"),
                                 [email = current.email] { CoroutineManager::Start(_ResetPassword(email)); });
}

void LoginScreen::FinishLogin() {
    onMessage(Loc::T("LOADING_LOADING"));
    if (!IsOutdated()) return GoOn();
    const Ref screen(this);
    outdated->Show(
        Loc::T("OUTDATED_TITLE"), Loc::T("OUTDATED_MSG", BuildConfig::version, BuildConfig::latestVersion),
        {{Loc::T("UPDATE"),
          [screen] {
              if (screen) screen->onMessage(Loc::T("LOGIN_MSG"));
              const auto page = BuildConfig::links.find(BuildConfig::storeBuild ? "store" : "download");
              // Without a link for this kind of build, the site's front page opens.
              OpenUrl(page != BuildConfig::links.end() ? page->second : "https://" + BuildConfig::siteDomain + "/");
          }},
         {Loc::T("NOT_NOW"), [screen] {
              if (screen) screen->GoOn();
          }}});
}

void LoginScreen::GoOn() {
    // A second call does nothing, so the scene is loaded once and the forms are told once.
    if (std::exchange(isLeaving, true)) return;
    onLeaving();
    // A player without any cards has yet to choose.
    GameManager::LoadScene(GameManager::player.library.empty() ? "Choose" : "MainMenu");
}

void LoginScreen::Describe(Type<LoginScreen>& type) {
    FIELD(outdated).Required();
    CALL(OnLogin);
    CALL(OnButtonPlay);
    CALL(OnButtonOfflineLogin);
    CALL(OnButtonClearCache);
    CALL(OnButtonExit);
}
