#include <doctest/doctest.h>

#include <chrono>
#include <thread>

#include "Home.h"
#include "cardsets/CardSets.h"
#include "core/RegisterCore.h"
#include "core/base/CoroutineManager.h"
#include "core/base/GamePrefs.h"
#include "engine/base/Files.h"
#include "engine/ui/Driver.h"
#include "presentation/RegisterPresentation.h"
#include "server/Decks.h"
#include "server/GameManager.h"
#include "server/Names.h"
#include "server/Player.h"
#include "server/Session.h"

using GameManager::player;
using GameManager::session;

namespace {

// The game's own client at the server, without a screen.
struct Client : engine::Driver {
    explicit Client(const Home& home) {
        engine::Files::SetPersistentFolder(home.folder / "player");
        GamePrefs::Unload();
        static const bool isRegistered = (LoadCardSets(), RegisterCore(), RegisterPresentation(), true);
        (void)isRegistered;
        session = {.isOffline = false};
        player = {};
        GameManager::decks = {};
        GameManager::scenes = {};
        GameManager::Start();
    }
    ~Client() { CoroutineManager::StopAll(); }

    template <class F>
    bool Until(F isTrue) {
        for (int i = 0; i < 5000; ++i) {
            if (isTrue()) return true;
            Frame();
            std::this_thread::sleep_for(std::chrono::milliseconds(1));
        }
        return false;
    }
};

}  // namespace

TEST_CASE("A new player finds everything as he left it, though both programs ended") {
    Home home;
    std::vector<int> library, deck;
    {
        Client client(home);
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
    Client client(home);
    GameManager::Login("bob@example.org", "secret", {});
    REQUIRE(client.Until([] { return session.loggedOn; }));
    CHECK(player.playerName == "Bob");
    CHECK(player.library == library);
    CHECK(GameManager::decks.playerDeck == deck);
    CHECK(player.playerMoney == 520);
}
