#include "session/KongregateAPI.h"

#include "core/base/BuildConfig.h"
#include "engine/base/Log.h"
#include "engine/base/Strings.h"
#include "engine/scenefile/SceneValue.h"
#include "session/Player.h"

using namespace engine;

static bool ReadUser(const std::string& userInfo) {
    const auto parts = Split(userInfo, "|");
    const auto id = ParseInt(parts[0]);
    if (!id || parts.size() < 3) {
        Log::Warning("The web portal names no user");  // what it says may hold a token
        return false;
    }
    KongregateAPI::userId = *id;
    KongregateAPI::username = parts[1];
    KongregateAPI::gameAuthToken = parts[2];
    return true;
}

void KongregateAPI::OnKongregateAPILoaded(std::string userInfoString) {
    if (!ReadUser(userInfoString)) return;
    BuildConfig::enableKongregate = true;
    Log::Info("OnKongregateAPILoaded");
    Log::Info("Kongregate userID={} username={}", userId, username);
}

void KongregateAPI::OnKongregateUserSignedIn(std::string userInfoString) {
    if (ReadUser(userInfoString)) Log::Info("OnKongregateUserSignedIn userID={} username={}", userId, username);
}

Routine KongregateAPI::LoginPoller() {
    while (userId == 0) co_yield 1;
}

void KongregateAPI::SubmitStatistic(std::string_view stat, int value) {
    if (BuildConfig::enableKongregate && onStatistic) onStatistic(stat, value);
}

void KongregateAPI::SubmitPlayer() {
    const GameManager::Player& player = GameManager::player;
    SubmitStatistic("Level", player.playerLevel);
    SubmitStatistic("Rating", player.playerRating);
    SubmitStatistic("Gold", player.playerMoney);
}

void KongregateAPI::Describe(Type<KongregateAPI>& type) {
    CALL(OnKongregateAPILoaded);
    CALL(OnKongregateUserSignedIn);
}
