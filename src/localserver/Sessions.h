#pragma once
#include <optional>
#include <string>
#include <string_view>

#include "localserver/Database.h"

// Who is logged in. A player has one session: a new login ends the old one, wherever it was.
struct Session {
    int player = 0;
    std::string token;  // 32 hexadecimal digits, sent with every request
    std::string key;    // never sent again after the login's answer

    static void CreateTable(Database& db);
    static Session Open(Database& db, int player);
    static std::optional<Session> Find(Database& db, std::string_view token);  // none: unknown, or a day unused
    static void KeepAlive(Database& db, int player);
};
