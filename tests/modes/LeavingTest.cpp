/*
 * Follows one player through the ways of leaving a match: before it begins, by closing the window,
 * by a login elsewhere and by giving up. Her side is the real program, while the opponent is a
 * bare client that moves on only when it is stepped, so the waits step it in their conditions.
 * Number and state of the match tell whether she is back in the same one.
 */
#include "../localserver/Client.h"
#include "Visitor.h"
#include "core/base/Loc.h"
#include "engine/App.h"
#include "match/GameModel.h"
#include "session/HeaderMenu.h"
#include "session/Lobby.h"

using GameManager::match;

TEST_CASE("Who leaves a match is asked when he loses it, never leaves anybody waiting, and finds back") {
    Home home;
    Visitor ann(home);
    Player bob(home, "bob@example.org");
    REQUIRE(bob.ComeNew(2) == "OK");
    const auto isWaitingInRoom = [] { return GameManager::link.gameRoom && match.mpState == "waiting"; };
    // The second line of the answer is the number of the match that the quick game assigned.
    const auto battle = [&] { return std::stoi(bob.Lines("lobby.php", "a=quick\n").at(1)); };

    // Before the match begins nothing is lost, and it doesn't wait for her.
    ann.Load("Lobby");
    GameManager::LobbyQuickGame();
    REQUIRE(ann.Until(isWaitingInRoom));
    const int left = match.mid;
    HeaderMenu::Instance().Leave([] { GameManager::LoadScene("Merchant"); });
    REQUIRE(ann.Reaches("Merchant"));
    Client other(bob);
    const int id = battle();
    // The room she left must not be offered to the next player, who would wait there in vain.
    CHECK(id != left);
    other.Enter(id, false);
    REQUIRE(ann.Until([&] { return other.Step(), !other.socket.JoinedRooms().empty(); }));

    GameManager::LobbyQuickGame();
    const auto isBegun = [&] {
        other.Step();
        return match.mid == id && match.mpState == "playing" && GameModel::CurGameState() != GameState::waiting &&
               !GameManager::IsChangingScene();
    };
    REQUIRE(ann.Until(isBegun));
    // Closing merely asks her first; since she declines, the program has to go on running.
    engine::App::Get().CloseWindow();
    ann.Answer(Loc::T("GAME_END_IN_DEFEAT"), false);
    CHECK(engine::App::Get().IsRunning());

    ann.Restart();
    ann.Answer(Loc::T("GAME_STILL_RUNNING"), true);
    REQUIRE(ann.Until(isBegun));

    // She logs in elsewhere, which ends her session here, and then here again.
    REQUIRE(Player(home, "ann@example.org").LogIn() == "OK");
    REQUIRE(ann.Reaches("Login"));
    ann.Answer(Loc::T("LOGGED_OUT"), true);
    ann.LogIn();
    ann.Load("MainMenu");
    ann.Answer(Loc::T("GAME_STILL_RUNNING"), true);
    REQUIRE(ann.Until(isBegun));

    // Puts a message up on purpose, to see below that leaving takes it away.
    HeaderMenu::Instance().ShowMessageAvatar("Boris: Your allies can attack now.");
    HeaderMenu::Instance().Leave([] { GameManager::LoadScene("Merchant"); });
    ann.Answer(Loc::T("GAME_END_IN_DEFEAT"), true);
    CHECK(ann.Until([&] { return other.Step(), other.Victor() == bob.name; }));
    CHECK(ann.Reaches("Merchant"));
    CHECK_FALSE(HeaderMenu::Instance().IsShowingMessage());  // nobody speaks of it any more
}
