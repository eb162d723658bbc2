#pragma once
#include <string>
#include <string_view>

#include "localserver/Database.h"

// What is wrong with a name that this player wants, as a text for him; empty: he may have it.
std::string WhatIsWrongWithName(Database& db, int player, std::string_view name);

std::string SuggestNames(Database& db, bool male);  // a few that are free, one a line
std::string SuggestGuestLogin(Database& db);
