#include "shell/LoginMenu.h"

#include "core/AudioManager.h"
#include "core/base/BuildConfig.h"
#include "core/base/CoroutineManager.h"
#include "core/base/GamePrefs.h"
#include "core/base/Loc.h"
#include "engine/Input.h"
#include "engine/base/Localization.h"
#include "engine/base/Log.h"
#include "engine/base/Strings.h"
#include "engine/scenefile/SceneValue.h"
#include "engine/ui/Pointer.h"
#include "session/GameManager.h"
#include "session/HeaderMenu.h"
#include "session/LoginScreen.h"
#include "session/Requests.h"

using namespace engine;

void LoginMenu::OnStart() {
    LoginScreen& screen = *LoginScreen::Instance();
    wires.push_back(screen.onMessage.Add(
        [this](const std::string& message) { logInMessage->text = createMessage->text = message; }));
    wires.push_back(screen.onCredentialsNeeded.Add([this] { OpenMenu(); }));
    wires.push_back(screen.onLeaving.Add([this] { CloseAll(); }));
    version->text = (BuildConfig::isTestServer ? "Test Server v" : "v") + BuildConfig::version +
                    (BuildConfig::subVersion.empty() ? "" : "." + BuildConfig::subVersion);
    language->Select(Localization::Index(), false);
    for (const auto& [toggle, other] : {std::pair(remember, rememberNew), {rememberNew, remember}}) {
        toggle->Owner().Child("Label")->Get<Text>()->SetTerm(GamePrefs::KeepsPassword() ? "REMEMBER_ME"
                                                                                        : "REMEMBER_EMAIL");
        wires.push_back(toggle->changed.Add([other = other](bool isOn) { other->Set(isOn, false); }));
    }
    ShowMusic();
}

void LoginMenu::CloseAll() {
    for (const auto& panel : {menu, logInPanel, createPanel}) panel->Close();
}

void LoginMenu::OnFrame(float) {
    knownAs->text = GamePrefs::GetString("email");
    // With something open, the header closes that.
    if (Input::Get().WasPressed(Key::Escape) && !Pointer::Get().WroteText() && HeaderMenu::Instance().CanDrawOtherGUI())
        OnButtonMenu();
}

void LoginMenu::OnButtonMenu() {
    GameManager::PressedGUIButton();
    OpenMenu();
}

void LoginMenu::OpenMenu() {
    offline->interactable = LoginScreen::HasOfflineLogin();
    menu->Open();
}

// Decks that were saved offline go with the settings.
void LoginMenu::OnButtonClearCache() {
    GameManager::PressedGUIButton();
    menu->Close();
    HeaderMenu::Instance().ShowMessageOKCancel(Loc::T("CLEAR_CACHE_CONFIRM"), [self = Ref(this)] {
        if (!self) return;
        LoginScreen::Instance()->OnButtonClearCache();
        self->ShowMusic();
    });
}

// --- log in ---

void LoginMenu::OnButtonLogIn() {
    GameManager::PressedGUIButton();
    menu->Close();
    const LoginScreen::Credentials remembered = LoginScreen::Remembered();
    email->Set(remembered.email, false);
    password->Set(remembered.password, false);
    logInMessage->text = Loc::T("LOGIN_MSG");
    logInPanel->Open();
    (remembered.email.empty() ? email : password)->Activate();
}

void LoginMenu::OnSubmitLogIn() {
    LoginScreen::Instance()->LogIn({email->Value(), password->Value(), remember->IsOn()});
}

void LoginMenu::OnCancelLogIn() {
    GameManager::PressedGUIButton();
    logInPanel->Close();
    if (remember->IsOn()) return;
    LoginScreen::Remember({.remember = false});
}

// --- a new account ---

void LoginMenu::OnButtonCreate() {
    GameManager::PressedGUIButton();
    menu->Close();
    newEmail->Set("", false);
    newPassword->Set("", false);
    createMessage->text = Loc::T("CREATE_MSG");
    createPanel->Open();
    newEmail->Activate();
}

void LoginMenu::OnSubmitCreate() {
    LoginScreen::Instance()->Create({newEmail->Value(), newPassword->Value(), remember->IsOn()});
}

void LoginMenu::OnButtonGuest() {
    GameManager::PressedGUIButton();
    CoroutineManager::Start(GetGuest(), Ref(this));
}

Routine LoginMenu::GetGuest() {
    const auto result = std::make_shared<NetworkingResult>();
    const ServerMessage busy;
    co_yield NetworkingManager::Get(BuildConfig::url + "guestlogin.php", result);
    if (!result->error.empty()) {
        Log::Error("No guest name: {}", result->error);
        HeaderMenu::Instance().ShowMessageOK(std::string(GameManager::ServerErrorResponse));
        co_return;
    }
    newEmail->Set(std::string(Trim(result->response)), false);
    newPassword->Activate();
}

// --- music and language ---

void LoginMenu::OnButtonMusic() {
    const bool isOn = GamePrefs::GetInt("musicVolume", 100) <= 0;
    GamePrefs::SetInt("musicVolume", isOn ? 100 : 0);
    AudioManager::ApplyVolumeSettings();
    AudioManager::Instance().Stop(true);
    if (isOn) AudioManager::Instance().Play(true);
    ShowMusic();
    GameManager::PressedGUIButton();
}

void LoginMenu::ShowMusic() { musicIcon->sprite = GamePrefs::GetInt("musicVolume", 100) > 0 ? musicOn : musicOff; }

void LoginMenu::OnLanguage(int index) { Localization::SetLanguageByName(Localization::Names().at(size_t(index))); }

void LoginMenu::Describe(Type<LoginMenu>& type) {
    FIELD(menu).Required();
    FIELD(logInPanel).Required();
    FIELD(createPanel).Required();
    FIELD(email).Required();
    FIELD(password).Required();
    FIELD(newEmail).Required();
    FIELD(newPassword).Required();
    FIELD(remember).Required();
    FIELD(rememberNew).Required();
    FIELD(logInMessage).Required();
    FIELD(createMessage).Required();
    FIELD(knownAs).Required();
    FIELD(version).Required();
    FIELD(offline).Required();
    FIELD(musicIcon).Required();
    FIELD(musicOn).Required();
    FIELD(musicOff).Required();
    FIELD(language).Required();
    CALL(OnButtonMenu);
    CALL(OnButtonLogIn);
    CALL(OnButtonCreate);
    CALL(OnSubmitLogIn);
    CALL(OnCancelLogIn);
    CALL(OnSubmitCreate);
    CALL(OnButtonGuest);
    CALL(OnButtonClearCache);
    CALL(OnButtonMusic);
    CALL(OnLanguage);
}
