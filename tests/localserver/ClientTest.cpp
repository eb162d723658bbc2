#include <doctest/doctest.h>

#include "GameClient.h"
#include "session/RealTimeLink.h"

using GameManager::player;
using GameManager::session;

TEST_CASE("A new player finds everything as he left it, though both programs ended") {
    Home home;
    std::vector<int> library, deck;
    {
        GameClient client(home);
        GameManager::CreateAccount("Bob@Example.org", " Secret", {});
        REQUIRE(client.Until([] { return session.loggedOn; }));
        CHECK(player.library.empty());  // so that he is asked for a hero
        CHECK(player.playerName == "Player" + player.playerId);
        CHECK(player.unopenedVES == 1);
        GameManager::CreateHero(4);
        REQUIRE(client.Until([] { return !player.library.empty() && player.playerName != "New Player"; }));
        library = player.library;
        deck = GameManager::decks.playerDeck;
        CHECK(deck.at(0) == 4);
        GameManager::EditAccount("Bob", session.login, "", false, {});
        GameManager::LoginRefresh(0.5f);
        REQUIRE(client.Until([] { return player.playerName == "Bob"; }));
    }
    home.Kill();
    home.Start();
    GameClient client(home);
    GameManager::Login("bob@example.org", "secret", {});
    REQUIRE(client.Until([] { return session.loggedOn; }));
    CHECK(player.playerName == "Bob");
    CHECK(player.library == library);
    CHECK(GameManager::decks.playerDeck == deck);
    CHECK(player.playerMoney == 520);
}

TEST_CASE("However often the link breaks, and for however long, the client comes back") {
    Home home;
    GameClient client(home);
    auto& link = GameManager::link;
    Player bob(home, "bob@example.org");
    REQUIRE(bob.ComeNew() == "OK");
    GameManager::Login("bob@example.org", "secret", {});
    const auto isLinked = [&link] { return link.state == GameManager::LinkStateEnum::joining; };
    REQUIRE(client.Until(isLinked));

    link.socketClient->KillConnection();
    REQUIRE(client.Until([&] { return !isLinked(); }));
    REQUIRE(client.Until(isLinked));  // at once
    CHECK_FALSE(link.reconnecting);
    client.Wait(10.3);
    home.Kill();
    REQUIRE(client.Until([&link] { return link.reconnecting; }));
    client.Wait(9);
    CHECK(link.reconnecting);
    home.Start();
    CHECK(client.Until(isLinked));
    CHECK_FALSE(link.reconnecting);
}
