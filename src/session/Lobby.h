#pragma once
#include <functional>
#include <string>
#include <vector>

#include "core/base/Routine.h"
#include "session/Match.h"

struct MPGameInfo {
    int id = 0;
    std::string state;  // "waiting" for a second player, "playing", "finished"
    std::string player1, rating1, player2, rating2, victor;
    std::string created;  // its age: "now", "5m", "2h"
    std::string needPw;   // "1": it needs a password
    std::string type;     // "normal" or empty, "meltdown", "tournament/..."
    std::string hero1, hero2;
    std::string rated;  // "1" or "0"
    GameManager::GameOptions options;
    int status1 = 0, status2 = 0;
    std::string tag1, tag2;
};

struct TournamentCommonInfo {
    int id = 0, size = 0, cursize = 0, lobby_id = 0;
    std::string type, host;
    int round = 0;
    std::string state, champion, created, needPw;
};

// Games with other players: found, made, joined, watched.
namespace GameManager {

struct Lobby {
    std::vector<MPGameInfo> mpGames;
    std::vector<TournamentCommonInfo> toursList;
};
inline Lobby lobby;

void LobbyList(const std::string& search, std::function<void()> callback);
void LobbyQuickGame();
void LobbyCreateGame(const std::string& password, const GameOptions& options);
void LobbyCreateMeltdownGame(const std::string& deck);
void LobbySendDraftDeck(int gameId, const std::string& deck);
Routine CheckExistGame(int gameId);  // leaves for the lobby when the game is gone
// By the game's id: the list may have changed since the player chose.
void LobbyJoinGame(int gameId, const std::string& password, const std::string& type);
void LobbyJoinGameByLobbyID(int lobbyId, const std::string& password);  // a tournament's match
void LobbyLeaveGame();
void FindWayBack();      // after a login: to the match that goes on, and to be called by his tournament
void ReturnFromMatch();  // to the bracket that it belongs to, else to the lobby
void LobbyPing();        // the match without the real-time link: for spectators, and while that is down

}  // namespace GameManager
