#pragma once
#include <map>
#include <string>
#include <string_view>

#include "localserver/Database.h"

// What players win. All of it is theirs at once, inside the request's transaction.
namespace Rewards {

void CreateTables(Database& db);

// "100g", "25sv", a booster by its set ("ves"), "deck3", or a card id. The player is shown it when he comes to the map
// or to the lobby.
void Give(Database& db, int player, std::string_view token);
std::string TakeList(Database& db, int player);  // what he hasn't been shown yet, "100g,ves"

void GiveExperience(Database& db, int player, int amount);  // to the account, and to the hero of his deck

// Hero number to level.
std::map<int, int> HeroLevels(Database& db, int player);

enum class Board { score, meltdown, proTour };
void AddScore(Database& db, int player, Board board, int points);

}  // namespace Rewards
