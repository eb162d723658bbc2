/*
 * Checks that the news screen reads its list as far as it is sound and shows the same list again
 * offline. News are parted by "||" and their fields by "##"; "##broken" lacks a field, so the
 * sound one after it isn't shown either.
 */
#include <doctest/doctest.h>

#include "FakeServer.h"

TEST_CASE("News are listed up to the first damaged one, and still there offline") {
    FakeServer server;
    server.scripts["news2.php"] = [](const std::string&) {
        return "####A+new+hero||##https://orvanta.test/##The%20market||##broken||####Never shown";
    };
    server.Load("UpdateGame");
    REQUIRE(server.Until([&] { return !server.IsShown("None"); }));
    CHECK(server.TextOf("Item(Clone)") == "A new hero");
    const auto count = [&] { return server.Find("Content").Children().size(); };
    CHECK(count() == 3);  // the template among them

    GameManager::session.isOffline = GameManager::session.loggedOn = true;
    server.Load("UpdateGame");
    CHECK(count() == 3);
    server.Click("Play");
    CHECK(GameManager::scenes.nextSceneName == "Campaign");
}
