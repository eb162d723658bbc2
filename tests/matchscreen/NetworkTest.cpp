/*
 * Lets the game on the screen play and watch matches over a server, with Client objects as the
 * other people. Nothing moves by itself: the conditions passed to Until and WaitUntil also step
 * the clients, and PassTurn acts for the one at the screen. Connections are cut on purpose along
 * the way, and the move histories, hashes and victors of both ends are compared to show that they
 * still agree.
 */
#include <doctest/doctest.h>

#include "../localserver/Client.h"
#include "Table.h"
#include "engine/scenes/Scenes.h"
#include "match/MoveSteps.h"
#include "session/Lobby.h"
#include "session/Match.h"
#include "session/Player.h"
#include "session/RealTimeLink.h"
#include "session/Requests.h"
#include "session/Session.h"

using namespace engine;
using GameManager::match;

namespace {

// Who sits at the screen does nothing, and loses.
void PassTurn() {
    // Called again and again while a test waits, so it does nothing unless there is a running
    // match, the player has the turn and the animations are done. It then records the move and
    // carries it out, one phase per call.
    Gameplay* game = Gameplay::Instance();
    if (!game || game->exiting || !game->IsPlayersTurn() || !game->IsAnimationsDone()) return;
    using Move = MatchRecord::MoveTypeEnum;
    if (GameModel::CurGameState() == GameState::mulligan) {
        match.RecordMove(Move::mulligan);
        game->controllers[0]->Mulligan(Card());
    } else if (GameModel::CurGameState() == GameState::sacrifice) {
        match.RecordMove(Move::sacrifice);
        MoveSteps::SkipSacrifice();
    } else if (GameModel::CurGameState() == GameState::action) {
        match.RecordMove(Move::endTurn);
        MoveSteps::EndTurn();
    }
}

}  // namespace

TEST_CASE("Two players find each other, and the screen shows the match until the server declares its end") {
    // Declared first and so destroyed last, after the players and the table that depend on it.
    Home home;
    Player bob(home, "bob@example.org"), ann(home, "ann@example.org");
    REQUIRE(bob.ComeNew(2) == "OK");
    REQUIRE(ann.ComeNew(1) == "OK");
    Table table;
    GameManager::session.isOffline = false;
    GameManager::Login("ann@example.org", "secret", nullptr);
    // The lobby is asked for a game only once the login has led to a connection.
    REQUIRE(table.Until([] { return GameManager::link.state == GameManager::LinkStateEnum::joining; }));
    GameManager::LobbyQuickGame();
    REQUIRE(table.Until([] { return match.mid != 0 && GameManager::link.gameRoom; }));
    REQUIRE(table.Until([] { return GameModel::CurGameState() == GameState::waiting; }));

    // Away for too long, she finds her game given up, and begins another.
    GameManager::link.socketClient->KillConnection();
    // Gives the match up by a direct request, behind the back of the game on the screen, which has
    // to learn of it and return to the lobby by itself.
    CoroutineManager::Start(GameManager::DoPost("lobby.php", FormText("a=leave").Add("game_id", match.mid), false,
                                                std::make_shared<NetworkingResult>()));
    REQUIRE(table.Until([] { return Scenes::ActiveName() == "Lobby"; }));
    GameManager::LobbyQuickGame();
    REQUIRE(table.Until([] { return match.mid != 0 && GameManager::link.gameRoom; }));

    // The same match id as on the screen means that Bob was paired with Ann's waiting game and
    // didn't open one of his own.
    REQUIRE(bob.Lines("lobby.php", "a=quick\n") == std::vector<std::string>{"OK", std::to_string(match.mid)});
    Client other(bob);
    other.Enter(match.mid, false);
    // Looks at the condition before anyone moves, so that no further step is taken once it holds
    // and the two histories can be compared as they stand.
    const auto play = [&](const std::function<bool()>& isDone) {
        return table.Until([&] {
            if (isDone()) return true;
            other.Step();
            PassTurn();
            return false;
        });
    };
    // Accepts later turns, too, but only at their sacrifice phase, a fixed point at which both
    // ends should have the same moves.
    const auto isAnnsTurn = [](int turn) {
        return GameModel::TurnCounter() >= turn && GameModel::CurSide() == OwnerSideEnum::Player &&
               GameModel::CurGameState() == GameState::sacrifice;
    };
    REQUIRE(play([&] { return isAnnsTurn(2); }));
    GameManager::link.socketClient->KillConnection();  // what she does meanwhile goes out later
    REQUIRE(play([&] { return isAnnsTurn(4); }));
    // Includes the moves made while the connection was cut, so none was lost or sent twice.
    CHECK(match.mpHistory == other.History());

    // Her game ends in the middle; when she is back, Battle leads to the same match as it stands.
    const int id = match.mid;
    GameManager::LinkDisconnect();
    GameManager::link.gameRoom = nullptr;
    table.Load("Kit");
    GameManager::LinkConnectToServer();
    REQUIRE(table.Until([] { return GameManager::link.state == GameManager::LinkStateEnum::joining; }));
    GameManager::LobbyQuickGame();
    REQUIRE(table.Until([&] { return match.mid == id && Gameplay::Instance(); }));
    REQUIRE(table.Until([&] { return isAnnsTurn(4); }));
    // Both hashes must be taken from the same player's view. If Ann is the first name of the
    // match, that is her own side, otherwise the enemy's.
    CHECK(GameModel::Hash(match.mpName1 == ann.name ? OwnerSideEnum::Player : OwnerSideEnum::Enemy) == other.Hash());
    REQUIRE(play([&] { return isAnnsTurn(6); }));
    CHECK(match.mpHistory == other.History());

    // Bob gives up while Ann thinks.
    other.socket.Send("quit", {{"room", "game 5.30 " + std::to_string(match.mid)}});
    CHECK(table.Until([] { return Gameplay::Instance()->loadingScene; }));
    CHECK(match.mpVictor == ann.name);
    CHECK(table.TextOf("Title") == "Victory!");
    CHECK(table.Until([] { return !GameManager::isServerProcessing; }));  // the result is reported
}

TEST_CASE("A spectator sees both sides play, by the room and without it") {
    Home home;
    Player bob(home, "bob@example.org"), cid(home, "cid@example.org"), eve(home, "eve@example.org");
    for (Player* player : {&bob, &cid, &eve}) REQUIRE(player->ComeNew(2) == "OK");
    Client one(bob), two(cid);
    // The answer's first line is the status, the second the match id.
    const int id = std::stoi(bob.Lines("lobby.php", "a=quick\n").at(1));
    one.Enter(id, false);
    // The comma steps the client and then tests the condition. The first player has to be in the
    // room before the second one joins.
    REQUIRE(WaitUntil([&] { return one.Step(), !one.socket.JoinedRooms().empty(); }));
    REQUIRE(cid.Lines("lobby.php", "a=quick\n").at(1) == std::to_string(id));
    two.Enter(id, false);
    // The match is well under way before the spectator comes, so she has earlier moves to catch up
    // with.
    REQUIRE(WaitUntil([&] { return one.Step(), two.Step(), two.Turn() >= 2; }));

    Table table;
    GameManager::session.isOffline = false;
    GameManager::Login("eve@example.org", "secret", nullptr);
    REQUIRE(table.Until([] { return GameManager::link.state == GameManager::LinkStateEnum::joining; }));
    // The callback writes to this local variable, so the test waits here until it has been called.
    bool isListed = false;
    GameManager::LobbyList("", [&] { isListed = true; });
    REQUIRE(table.Until([&] { return isListed; }));
    GameManager::LobbyJoinGame(id, "", "normal");
    REQUIRE(table.Until([] { return match.mpIsObserving && GameManager::link.gameRoom; }));
    REQUIRE(table.Until([] { return match.mpTurnIndex > 4; }));
    // The history's length before the cut. It has to grow by more than 20 characters afterwards,
    // which the spectator can then only get without the room's connection.
    const size_t seen = match.mpHistory.size();
    GameManager::link.socketClient->KillConnection();  // the match goes on for her, too
    CHECK(table.Until([&] { return one.Step(), two.Step(), match.mpHistory.size() > seen + 20; }));
    one.socket.Send("quit", {{"room", "game 5.30 " + std::to_string(id)}});
    CHECK(table.Within(300, [] { return Gameplay::Instance()->loadingScene; }));
    // Bob left, so the one who stayed has won.
    CHECK(match.mpVictor == cid.name);
    CHECK(table.Until([] { return !GameManager::isServerProcessing; }));
}
