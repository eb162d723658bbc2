/*
 * Feeds the calls for shop, decks, quests and the like with good and damaged answers, and checks
 * what the client keeps of them. The first case gives a long list of scripts one shared answer and
 * swaps it between rounds; the second looks at single fields of a quest and of the table of top
 * players. In both, the call returns at once and the test waits for a callback or a changed
 * record.
 */
#include <doctest/doctest.h>

#include "FakeServer.h"
#include "session/Campaign.h"
#include "session/Content.h"
#include "session/Decks.h"
#include "session/HeaderMenu.h"
#include "session/Shop.h"

using namespace GameManager;

TEST_CASE("No answer of a broken server breaks the client, or makes it forget") {
    FakeServer server;
    session.loggedOn = true;
    // The description is URL-encoded: %27 is an apostrophe and + a space, so "It%27s+ready" is
    // read as "It's ready".
    const std::string good = "67,20,5\n###\n1;Boris Deck;game.orvanta.deck01;It%27s+ready;vadeck01;200;1,25;1\n7;parts";
    std::string answer = good;
    for (const char* script :
         {"merchant.php", "update_deck.php", "load.php", "import_deck.php", "export_deck.php", "campaign.php",
          "quests.php", "daily.php", "rewards.php", "announcement.php", "vote.php", "tips.php", "topplayers.php",
          "buycard.php", "sellcard.php", "iap.php", "endgame.php", "login_refresh.php"})
        server.scripts[script] = [&](const std::string&) { return answer; };
    UpdateMerchantInventory();
    REQUIRE(server.Until([] { return shop.merchantDecks.size() == 1; }));
    CHECK(shop.merchantDecks[0].description == "It's ready");
    // Card 1067 is not in the answer; its price is twice the 20 given for 67.
    CHECK(MerchantPrice(1067) == 40);

    for (const std::string& broken :
         {std::string(), std::string("OK"), std::string("OK\n-7\n2147483648\nx\n,,,\n;;\n9999999"),
          std::string("OK\n99999999\n1\n2\n3\n4"), "OK\n\n" + std::string(3000, '\n'),
          std::string("OK\n\xff\xfe\0\x01", 7), std::string("raw:<html>"), std::string("Error: no"),
          std::string("3,3\n===\n===\n,\n1,2,3,4,5")}) {
        CAPTURE(broken.substr(0, 40));
        answer = broken;
        content.lastAnnouncement = {};
        int answered = 0;
        // It takes any arguments, as the callbacks differ in what they are handed. Five calls
        // below get it, and each must call back once, even after a broken answer.
        const auto count = [&](auto&&...) { ++answered; };
        UpdateMerchantInventory();
        SetPlayerDeck({1, 25}, 1, "Red", count);
        ImportPlayerDeck("code", count);
        ExportPlayerDeck({1, 25}, count);
        GetQuests(count);
        GetTopPlayers(count);
        GetCampaigns({});
        CheckDailyRewards();
        OpenDailyReward();
        CheckRewards();
        GetAnnouncements();
        GetVotes();
        GetTips();
        MerchantSellCard(67, 1, {});
        PurchasePack(501, 1, {});
        PurchasePack(699, 1, {});
        EndGameLoss();
        CHECK(server.Until([&] {
            server.Key(engine::Key::Escape);  // what he is told may hold something up
            return answered == 5 && CoroutineManager::Count() == 0;
        }));
        // The price from the one good answer has to outlive each broken one.
        CHECK(MerchantPrice(67) == 20);
    }
}

TEST_CASE("Texts of the server, field by field") {
    // Fields are parted at the commas before they are decoded, so %2C becomes a comma within the
    // title.
    const QuestData quest("1,0,3,5,Fire%2C and ice,Win,,250g,2 days");
    CHECK(quest.resetAvailable);
    CHECK(quest.title == "Fire, and ice");
    CHECK(quest.timeLeft == "2 days");

    FakeServer server;
    session.loggedOn = true;
    server.scripts["topplayers.php"] = [](const std::string&) {
        return "9,1,Me,10\n3,12,*[ABC] "
               "Alice,1500\n3,12,+Bob,1500,0,XYZ\n3,12\n===\n0,0,,0\n===\n0,0,,0\n===\n0,0,,0\n===\n"
               "Alice,7";
    };
    bool isDone = false;
    GetTopPlayers([&] { isDone = true; });
    REQUIRE(server.Until([&] { return isDone; }));
    const auto& rows = content.topScores.rows;
    REQUIRE(rows.size() == 2);
    // The mark * gives status 1, while the tag written into the name is left out. Bob's later
    // fields decide instead: 0 for the status despite his +, and XYZ for the tag. The row "3,12"
    // is too short and skipped.
    CHECK((rows[0].name == "Alice" && rows[0].status == 1 && rows[0].tag.empty()));
    CHECK((rows[1].name == "Bob" && rows[1].status == 0 && rows[1].tag == "XYZ"));
    CHECK(content.topScores.own.rank == 9);
    CHECK(content.topChampionImage == "back007.jpg");
}
