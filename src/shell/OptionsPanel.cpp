#include "shell/OptionsPanel.h"

#include <nlohmann/json.hpp>

#include "core/AudioManager.h"
#include "core/base/BuildConfig.h"
#include "core/base/CoroutineManager.h"
#include "core/base/GamePrefs.h"
#include "core/base/Loc.h"
#include "core/ui/ChoiceButtons.h"
#include "engine/base/Localization.h"
#include "engine/base/Log.h"
#include "engine/scenefile/SceneValue.h"
#include "session/Chat.h"
#include "session/GameManager.h"
#include "session/HeaderMenu.h"
#include "session/Requests.h"
#include "session/Session.h"
#include "shell/Advisor.h"
#include "shell/Settings.h"
#include "shell/VideoOptions.h"

using namespace engine;

void OptionsPanel::OnCreated() {
    Settings::Changed().Add(Ref(this), [this](const std::string& setting) { Apply(setting); });
    Localization::Changed().Add(Ref(this), [this] { ShowAPIKey(); });
}

void OptionsPanel::Open() {
    HeaderPanel::Open();
    vocals->SetActive(AudioManager::Instance().HasVocals());
    hasMusic = GamePrefs::GetInt("musicVolume", 100) > 0;
    speed->SetSelected(int(GameManager::gameSpeed) - 1);
    languages->SetSelected(Localization::Index());
    ShowAPIKey();

    const auto choices = VideoOptions::GetResolutions();
    resolution->SetItems(choices);
    const auto chosen = std::ranges::find(choices, VideoOptions::GetResolution());
    if (chosen != choices.end()) resolution->Select(int(chosen - choices.begin()), false);
    fullscreen->Set(VideoOptions::IsFullscreen(), false);
}

// --- what takes effect at once ---

void OptionsPanel::Apply(const std::string& setting) {
    if (setting.ends_with("Volume")) ApplyVolume(setting);
    if (setting == "musicVocals") AudioManager::Instance().SkipIfVocalsDisabled();
    if (setting != "chat") return;
    if (GameManager::chat.chatEnabled) ChatManager::Instance().OnLogin();
    HeaderMenu::Instance().DoLevelFinishedLoading(true);
}

void OptionsPanel::ApplyVolume(const std::string& setting) {
    AudioManager::ApplyVolumeSettings();
    if (setting == "soundVolume") AudioManager::PlaySoundOnce("sword attack");
    if (setting == "interfaceVolume") AudioManager::PlaySoundOnce("click");
    if (setting == "turnVolume") AudioManager::PlaySoundOnce("turnstart");
    const bool wantsMusic = GamePrefs::GetInt("musicVolume", 100) > 0;
    if (std::exchange(hasMusic, wantsMusic) == wantsMusic) return;
    wantsMusic ? AudioManager::Instance().Play(true) : AudioManager::Instance().Stop(true);
}

void OptionsPanel::OnSpeed(int index) {
    GamePrefs::SetFloat("speed", float(index + 1));
    GameManager::SetGameSpeed(float(index + 1));
}

void OptionsPanel::OnLanguage(int index) { Localization::SetLanguageByName(Localization::Names().at(size_t(index))); }

void OptionsPanel::OnButtonResetHelp() {
    GameManager::PressedGUIButton();
    Advisor::Forget();
    HeaderMenu::Instance().ShowHelp(HeaderMenu::HelpID::reset);
}

void OptionsPanel::OnButtonApplyVideo() {
    GameManager::PressedGUIButton();
    VideoOptions::SetResolution(resolution->SelectedText(), fullscreen->IsOn());
}

// --- the key for the web ---

void OptionsPanel::ShowAPIKey() { apiKey->text = Loc::T("OPTIONS_API_KEY", GameManager::session.playerAPIKey); }

void OptionsPanel::OnButtonAPIKey() {
    GameManager::PressedGUIButton();
    CoroutineManager::Start(GetNewAPIKey(), Ref(this));
}

// The reply holds the key, so it is never logged.
Routine OptionsPanel::GetNewAPIKey() {
    HeaderMenu& header = HeaderMenu::Instance();
    const GameManager::Session& session = GameManager::session;
    std::vector<std::pair<std::string, std::string>> fields{{"login", session.login}, {"token", session.loginToken}};
    if (!session.password.empty()) fields.emplace_back("md", session.password);
    const auto result = std::make_shared<NetworkingResult>();
    const ServerMessage busy;
    co_yield NetworkingManager::Post(BuildConfig::url + "api.php", fields, result);
    if (!result->error.empty()) {
        header.ShowMessageOK(result->error);
        co_return;
    }
    const auto reply = nlohmann::json::parse(result->response, nullptr, false);
    if (!reply.is_object()) {
        Log::Error("The reply to the request for an API key is no JSON object");
        header.ShowMessageOK(std::string(GameManager::ServerErrorResponse));
        co_return;
    }
    const auto text = reply.find("Message");
    const std::string message = text != reply.end() && text->is_string() ? text->get<std::string>() : "";
    const auto code = reply.find("ResultCode");
    if (code == reply.end() || *code != 1) {
        header.ShowMessageOK(message);
        co_return;
    }
    GameManager::session.playerAPIKey = message;
    ShowAPIKey();
}

void OptionsPanel::Describe(Type<OptionsPanel>& type) {
    DescribePanel(type);
    FIELD(vocals).Required();
    FIELD(speed).Required();
    FIELD(languages).Required();
    FIELD(resolution).Required();
    FIELD(fullscreen).Required();
    FIELD(apiKey).Required();
    CALL(OnSpeed);
    CALL(OnLanguage);
    CALL(OnButtonResetHelp);
    CALL(OnButtonApplyVideo);
    CALL(OnButtonAPIKey);
}
