#include "localserver/Sessions.h"

#include "engine/net/Crypto.h"
#include "localserver/ServerTime.h"

namespace {

constexpr std::int64_t LIFETIME = 24 * 60 * 60;  // clients refresh every five minutes

}  // namespace

void Session::CreateTable(Database& db) {
    db.Run(
        "CREATE TABLE IF NOT EXISTS sessions (player INTEGER PRIMARY KEY REFERENCES accounts, token TEXT UNIQUE,"
        " key TEXT, used INTEGER)");
}

Session Session::Open(Database& db, int player) {
    Session session{player, engine::Hex(engine::RandomBytes(16)), engine::Hex(engine::RandomBytes(32))};
    db.Run("INSERT OR REPLACE INTO sessions (player, token, key, used) VALUES (?, ?, ?, ?)", player, session.token,
           session.key, NowInSeconds());
    return session;
}

std::optional<Session> Session::Find(Database& db, std::string_view token) {
    const auto rows = db.Query("SELECT player, token, key FROM sessions WHERE token = ? AND used > ?", token,
                               NowInSeconds() - LIFETIME);
    if (rows.empty()) return std::nullopt;
    return Session{rows[0].Int(0), rows[0].Text(1), rows[0].Text(2)};
}

void Session::KeepAlive(Database& db, int player) {
    db.Run("UPDATE sessions SET used = ? WHERE player = ?", NowInSeconds(), player);
}
