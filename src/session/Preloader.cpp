#include "session/Preloader.h"

#include "core/AudioManager.h"
#include "core/base/BuildConfig.h"
#include "core/base/CoroutineManager.h"
#include "core/base/GamePrefs.h"
#include "core/scene/SceneFades.h"
#include "engine/base/Log.h"
#include "engine/net/HttpCache.h"
#include "engine/scenefile/SceneValue.h"
#include "session/Requests.h"
#include "session/Session.h"

using namespace engine;
using namespace std::chrono_literals;

namespace {

// Sounds were once only switched on and off.
void MoveSoundSettings() {
    constexpr std::pair<const char*, const char*> KEYS[] = {{"music", "musicVolume"},
                                                            {"sound", "soundVolume"},
                                                            {"buttonSound", "interfaceVolume"},
                                                            {"TurnStartNotification", "turnVolume"}};
    for (const auto& [before, now] : KEYS)
        if (GamePrefs::GetInt(before, 1) == 0) {
            GamePrefs::SetInt(now, 0);
            GamePrefs::DeleteKey(before);  // else the player could never turn it up again
        }
}

Routine _CheckInternet() {
    for (;;) {
        const auto result = std::make_shared<NetworkingResult>();
        co_yield NetworkingManager::Get(BuildConfig::url + "jasmine.php", result);
        if (result->error.empty() && result->response.find(BuildConfig::siteDomain) != std::string::npos) break;
        co_yield WaitRealSeconds(2);
    }
    GameManager::session.hasInternet = true;
    Log::Info("Found internet");
}

}  // namespace

void Preloader::CheckInternet() {
    static CoroutineManager::Handle probe;
    const bool isConfigured = !BuildConfig::url.empty() && !BuildConfig::siteDomain.empty();
    if (!isConfigured || GameManager::session.hasInternet || (probe && !probe->isFinished)) return;
    probe = CoroutineManager::Start(_CheckInternet());
}

void Preloader::OnStart() {
    CheckInternet();
    CoroutineManager::Start(_Start(), Ref(this));
}

Routine Preloader::_Start() {
    co_yield NextFrame;  // the picture stands before anything takes time
    MoveSoundSettings();
    AudioManager::ApplyVolumeSettings();
    HttpCache::Maintain(24h * 30, 262'144'000);
    co_yield NextFrame;
    if (!BuildConfig::firstScene.empty()) fadeOut->Get<FadeOutScene>()->nextSceneName = BuildConfig::firstScene;
    fadeOut->SetActive(true);
}

void Preloader::Describe(Type<Preloader>& type) { FIELD(fadeOut).Required(); }
