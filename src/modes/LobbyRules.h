#pragma once
#include <string>

#include "session/Lobby.h"

// What the lobby decides, apart from its screen.
namespace LobbyRules {

enum class Tab { rated, custom, meltdown, tournament };

bool IsListed(const MPGameInfo& game, Tab tab);
bool IsOrdinary(const MPGameInfo& game);  // played with the player's own deck
bool IsTournament(const MPGameInfo& game);
bool CostsFee(const MPGameInfo& game);      // a free seat in a tournament; who has one returns to it for nothing
bool AsksPassword(const MPGameInfo& game);  // before it is joined or watched
int DeckMinimum(const MPGameInfo& game);

// Texts of a row.
std::string GameState(const std::string& state);
std::string GameAge(const std::string& age);  // "5m"
std::string StatusOf(const MPGameInfo& game);
std::string PlayerLabel(const MPGameInfo& game, int player);  // 1 or 2; the winner's name is green

}  // namespace LobbyRules
