#include <doctest/doctest.h>

#include "GameClient.h"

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
