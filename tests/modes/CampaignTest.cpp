#include <doctest/doctest.h>

#include <cstdlib>

#include "../localserver/Home.h"
#include "GameLayers.h"
#include "core/base/CoroutineManager.h"
#include "core/base/GamePrefs.h"
#include "engine/base/Clock.h"
#include "engine/base/Files.h"
#include "engine/scenes/Scenes.h"
#include "engine/ui/Driver.h"
#include "match/GameModel.h"
#include "matchscreen/Gameplay.h"
#include "modes/CampaignRules.h"
#include "server/Content.h"
#include "server/Decks.h"
#include "server/GameManager.h"
#include "server/Match.h"
#include "server/RealTimeLink.h"
#include "server/Requests.h"
#include "server/Session.h"

using namespace engine;
using GameManager::match;

namespace {

// The whole game on a small screen, for a new player who is logged in at the server at home.
struct Visitor : Driver {
    explicit Visitor(Home& home) : Driver(640, 360) {
        Files::SetPersistentFolder(home.folder / "client");
        GamePrefs::Unload();
        GamePrefs::DeleteAll();
        GamePrefs::SetInt("showHelp", 0);
        RegisterGameLayers();
        GameManager::Start();
        GameManager::content.lastAnnouncement = Clock::Now() + std::chrono::hours(1);  // no news in between
        Player player(home, "ann@example.org");
        REQUIRE(player.ComeNew(6) == "OK");
        GameManager::session.isOffline = false;
        GameManager::Login("ann@example.org", "secret", nullptr);
        REQUIRE(Until([] { return GameManager::link.SFSState == GameManager::SFSStateEnum::joining; }));
    }
    ~Visitor() {
        GameManager::LogOut();
        GameManager::session.isOffline = true;
        CoroutineManager::StopAll();
    }
    template <class F>
    bool Until(F isTrue, float seconds = 30) {
        for (int frame = 0; frame < int(seconds * 60); ++frame) {
            if (isTrue()) return true;
            Frame();
        }
        return false;
    }
    bool Reaches(const std::string& scene) {
        return Until([&] { return Scenes::ActiveName() == scene && !GameManager::isServerProcessing; });
    }
    void Show(const std::string& name) {  // pictures for who works on the screens
        const char *folder = std::getenv("ORVANTA_PICTURES"), *width = std::getenv("ORVANTA_WINDOW");
        if (!folder) return;
        const int size = width ? std::atoi(width) : 1280;
        Resize(size, size * 9 / 16);
        Frame(2);
        SavePicture(std::string(folder) + "/" + name + ".png");
        Resize(640, 360);
        Frame(2);
    }
};

}  // namespace

TEST_CASE("A won mission brings its star and opens the next one") {
    Home home;
    Visitor visitor(home);
    GameManager::LoadScene("Campaign");
    REQUIRE(visitor.Reaches("Campaign"));
    visitor.Wait(5);
    CHECK(visitor.TextOf("Title") == "ELLOS");
    visitor.Show("campaign");
    CHECK_FALSE(visitor.IsShown("Forest/Canvas/Panel/Map/Missions/Mission 2/Button"));

    visitor.Click("Forest/Canvas/Panel/Map/Missions/Mission 1/Button");
    visitor.Wait(0.5);
    visitor.Show("details");
    visitor.Click("Battle");
    REQUIRE(visitor.Reaches("campaign_dialogue"));
    visitor.Wait(4);
    visitor.Show("prologue");
    visitor.Click("Left Speaker/Buttons/Skip");
    REQUIRE(visitor.Reaches("Gameplay"));
    REQUIRE(visitor.Until([] { return GameModel::GetHero(OwnerSideEnum::Enemy); }));
    CHECK(GameModel::GetHero(OwnerSideEnum::Enemy)->CurHealth == 12);  // as the mission wants it
    visitor.Wait(4);
    visitor.Show("match");
    match.missionPost.clear();
    GameModel::GameStateActivate(GameState::victory);
    REQUIRE(visitor.Until([] { return Gameplay::Instance()->loadingScene; }));
    REQUIRE(visitor.Until([] { return !GameManager::isServerProcessing; }));
    visitor.Show("victory");
    visitor.Click("Play Again");
    REQUIRE(visitor.Reaches("Campaign"));
    visitor.Wait(5);
    visitor.Show("afterwards");
    CHECK(visitor.TextOf("Title/Stars") == "1/30");
    visitor.Click("Forest/Canvas/Panel/Map/Missions/Mission 2/Button");
    visitor.Click("Details/Back");

    // The prologue is told once.
    visitor.Wait(0.5);
    visitor.Click("Forest/Canvas/Panel/Map/Missions/Mission 1/Button");
    visitor.Click("Levels/Easy");
    visitor.Click("Battle");
    CHECK(visitor.Reaches("Gameplay"));
}
