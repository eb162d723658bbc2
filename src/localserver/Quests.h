#pragma once
#include <string>

#include "localserver/Endpoints.h"

// Four quests for each player, from data/server/quests.json. One that is done or too old makes room for another.
namespace Quests {

void CreateTables(Database& db);
std::string Answer(Request& request);  // quests.php

}  // namespace Quests
