#pragma once
#include <cstdint>
#include <string>
#include <string_view>

#include "localserver/Database.h"

class RealTime;

// The chats: "Global", one for each guild, and one in each match's room. The database keeps their lines.
inline constexpr std::string_view GLOBAL_CHAT = "Global";
std::string GuildChat(std::string_view tag);

// Tells everybody in the room its last lines.
void ShowChat(Database& db, RealTime& realTime, const std::string& room);
void ForgetChat(Database& db, const std::string& room);

std::string DateOf(std::int64_t seconds, bool withTime = false);
