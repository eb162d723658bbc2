/*
 * Opens reward chests in their scenes without a server, by setting the campaign's data before the
 * scene loads. One test presses through a whole list of rewards, the other lets the daily card
 * arrive late or not at all. Both end by checking that the way leads back to the campaign.
 */
#include <doctest/doctest.h>

#include "Hall.h"
#include "presentation/BasicCard.h"
#include "session/Campaign.h"

using GameManager::campaign;

namespace {

// Scenes with a chest, without a server.
struct Chest : FreshGame {
    explicit Chest(const char* scene, const GameManager::Campaign& known) : FreshGame(480, 270) {
        GamePrefs::SetInt("showHelp", 0);
        RegisterGameLayers();
        campaign = known;
        Load(scene);
    }
    // Finds the newest card by taking the camera's last child, so it holds only while nothing else
    // is attached after it.
    int Card() { return Get<BasicCard>("Main Camera/" + Find("Main Camera").Children().back()->name).cardNumberAndSet; }
};

}  // namespace

TEST_CASE("The chest shows every reward once, however often one presses") {
    Chest chest("Rewards", {.playerRewards = "500g,VES,10 sv,deck3,ki,0,12001"});
    const glm::vec2 lid = chest.CenterOf("Chest");
    for (int i = 0; i < 3; ++i) chest.Click(lid);
    for (int i = 0; i < 4; ++i) {  // impatient
        chest.Click(glm::vec2(20, 200));
        chest.Frame(2);
    }
    CHECK(chest.TextOf("Amount/Text") == "500 gold");
    // The gold has been shown already. VES gives 501, the 10 sv come without a card (0 here),
    // deck3 gives 603 and 12001 is itself; ki and 0 are passed over.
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
        Chest chest("DailyReward", {.playerDailyRewardAvailable = true});
        chest.Click("Chest");
        chest.Wait(3);
        CHECK(!chest.IsShown("OK"));
        if (doesCome) campaign.playerDailyRewardCard = 1067;
        // Without a card the player waits eight seconds more, gets a message, and keeps his claim
        // to the reward.
        chest.Wait(doesCome ? 1.5 : 8);
        CHECK(HeaderMenu::Instance().IsShowingMessage() == !doesCome);
        CHECK(campaign.playerDailyRewardAvailable == !doesCome);
        if (doesCome) CHECK(chest.Card() == 1067);
        if (!doesCome) chest.Click("Dialog/Panel/Choices/First");
        doesCome ? chest.Key(engine::Key::Escape) : chest.Click("OK");
        CHECK(GameManager::scenes.nextSceneName == "Campaign");
    }
}
