#include "session/UpdateGame.h"

#include <fmt/format.h>

#include "core/AudioManager.h"
#include "core/base/BuildConfig.h"
#include "core/base/CoroutineManager.h"
#include "core/base/GamePrefs.h"
#include "engine/base/Random.h"
#include "engine/base/Strings.h"
#include "engine/net/OpenUrl.h"
#include "engine/scenefile/SceneValue.h"
#include "engine/scenes/Scenes.h"
#include "session/GameManager.h"
#include "session/Requests.h"
#include "session/Session.h"

using namespace engine;

// Before the login nobody has chosen to.
static bool IsPlayingOffline() { return GameManager::session.isOffline && GameManager::session.loggedOn; }

void NewsListItem::SetData(const std::string& imageUrl, const std::string& link, const std::string& text) {
    newsText->text = text;
    url = link;
    if (!imageUrl.empty()) CoroutineManager::Start(_DownloadImage(imageUrl), Ref(this));
}

Routine NewsListItem::_DownloadImage(std::string address) {
    const auto result = std::make_shared<NetworkingResult>();
    co_yield NetworkingManager::GetAsset(address, result);
    if (result->texture) newsImage->texture = result->texture;
}

void NewsListItem::OnButtonClick() {
    GameManager::PressedGUIButton("click");
    if (!url.empty()) OpenUrl(url);
}

void NewsListItem::Describe(Type<NewsListItem>& type) {
    FIELD(newsText).Required();
    FIELD(newsImage).Required();
    CALL(OnButtonClick);
}

void UpdateGame::OnStart() {
    AudioManager::Instance().PlayMenuSongs(false);
    CoroutineManager::Start(GetNews(), Ref(this));
    GameManager::LoginRefresh(0, true);
}

Routine UpdateGame::GetNews() {
    std::string news;
    if (IsPlayingOffline()) {
        news = GamePrefs::GetString("offline_news");
    } else {
        const auto result = std::make_shared<NetworkingResult>();
        co_yield NetworkingManager::Get(fmt::format("{}news2.php?rand={}", BuildConfig::url, Random::Range(0, 99999)),
                                        result);
        if (!result->error.empty()) co_return;
        news = result->response;
        GamePrefs::SetString("offline_news", news);
    }
    if (news.starts_with("Updated") || news.starts_with("Error")) co_return;
    for (const std::string& item : Split(news, "||")) {
        const auto fields = Split(item, "##");
        if (fields.size() != 3) break;
        noNews->SetActive(false);
        Instantiate(*newsListItemPrefab, newsListItemPrefab->Owner().Parent())
            ->SetData(IsPlayingOffline() ? "" : fields[0], fields[1], GameManager::Unencode(fields[2]));
    }
}

void UpdateGame::OnButton() {
    GameManager::PressedGUIButton("click");
    const char* home = BuildConfig::enableCampaigns ? "Campaign" : "WorldMap";
    GameManager::LoadScene(GameManager::session.loggedOn ? home : "Login");
}

void UpdateGame::Describe(Type<UpdateGame>& type) {
    FIELD(newsListItemPrefab).Required();
    FIELD(noNews).Required();
    CALL(OnButton);
}

void WelcomeGame::OnStart() { AudioManager::Instance().PlayMenuSongs(false); }

void WelcomeGame::OnButton() {
    GameManager::PressedGUIButton("click");
    welcomePanel->SetActive(false);
    GameManager::LoadScene("Login");
}

void WelcomeGame::Describe(Type<WelcomeGame>& type) {
    FIELD(welcomePanel).Required();
    CALL(OnButton);
}
