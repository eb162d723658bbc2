#include <doctest/doctest.h>

#include "Hall.h"
#include "presentation/BasicCard.h"
#include "session/Campaign.h"

using GameManager::campaign;

namespace {

// Scenes with a chest, without a server.
struct Chest : engine::Driver {
    explicit Chest(const char* scene) : Driver(480, 270) {
        engine::Files::SetPersistentFolder(std::filesystem::temp_directory_path() / "orvanta-shop-test");
        GamePrefs::Unload();
        GamePrefs::DeleteAll();
        GamePrefs::SetInt("showHelp", 0);
        RegisterGameLayers();
        GameManager::session = {};
        GameManager::scenes = {};
        GameManager::Start();
        Load(scene);
    }
    ~Chest() { CoroutineManager::StopAll(); }
    int Card() { return Get<BasicCard>("Main Camera/" + Find("Main Camera").Children().back()->name).cardNumberAndSet; }
};

}  // namespace

TEST_CASE("The chest shows every reward once, however often one presses") {
    campaign.playerRewards = "500g,VES,10 sv,deck3,ki,0,12001";
    Chest chest("Rewards");
    const glm::vec2 lid = chest.CenterOf("Chest");
    for (int i = 0; i < 3; ++i) chest.Click(lid);
    for (int i = 0; i < 4; ++i) {  // impatient
        chest.Click(glm::vec2(20, 200));
        chest.Frame(2);
    }
    CHECK(chest.TextOf("Amount/Text") == "500 gold");
    for (const int product : {501, 0, 603, 12001}) {
        REQUIRE(chest.IsShown("OK"));
        chest.Click("OK");
        CHECK(!chest.IsShown("OK"));
        if (product) CHECK(chest.Card() == product);
        chest.Wait(1.2);
    }
    CHECK(GameManager::scenes.nextSceneName.empty());
    chest.Click("OK");
    CHECK(GameManager::scenes.nextSceneName == "Campaign");
}

TEST_CASE("The daily card comes when the server names it, or the player may leave") {
    for (const bool doesCome : {true, false}) {
        campaign.playerDailyRewardAvailable = true;
        campaign.playerDailyRewardCard = 0;
        Chest chest("DailyReward");
        chest.Click("Chest");
        chest.Wait(3);
        CHECK(!chest.IsShown("OK"));
        if (doesCome) campaign.playerDailyRewardCard = 1067;
        chest.Wait(doesCome ? 1.5 : 8);
        CHECK(HeaderMenu::Instance().IsShowingMessage() == !doesCome);
        CHECK(campaign.playerDailyRewardAvailable == !doesCome);
        if (doesCome) CHECK(chest.Card() == 1067);
        if (!doesCome) chest.Click("Dialog/Panel/Choices/First");
        doesCome ? chest.Key(engine::Key::Escape) : chest.Click("OK");
        CHECK(GameManager::scenes.nextSceneName == "Campaign");
    }
}
