#include "localserver/Chats.h"

#include <fmt/chrono.h>

#include "engine/base/Strings.h"
#include "localserver/Accounts.h"
#include "localserver/Endpoints.h"
#include "localserver/RealTime.h"
#include "localserver/ServerTime.h"

namespace {

constexpr int SHOWN_LINES = 50;

bool IsMatch(std::string_view room) { return room.starts_with("game "); }

bool MaySpeak(const Request& request, const Account& account, const std::string& room) {
    if (room == GLOBAL_CHAT) return true;
    if (IsMatch(room)) return request.realTime.PlayersIn(room).contains(request.player);
    return !account.guildTag.empty() && room == GuildChat(account.guildTag);
}

std::string Speak(Request& request, const std::string& room) {
    const Account account = LoadAccount(request.db, request.player);
    const std::string text(engine::Trim(Neutral(request.Decoded("msg"))));
    if (account.isChatBanned) throw Refusal{"Error: You have been banned from chatting."};
    if (!MaySpeak(request, account, room)) throw Refusal{"Error: You are not in this chat."};
    if (text.empty()) return "OK";

    request.db.Run("INSERT INTO chat (room, time, name, tag, status, text) VALUES (?, ?, ?, ?, ?, ?)", room,
                   NowInSeconds(), account.name, account.guildTag, account.status, text);
    request.db.Run(
        "DELETE FROM chat WHERE room = ?1 AND id <="
        " (SELECT id FROM chat WHERE room = ?1 ORDER BY id DESC LIMIT 1 OFFSET ?2)",
        room, SHOWN_LINES);
    ShowChat(request.db, request.realTime, room);
    return "OK";
}

RealTimeHooks Hooks(Database& db, RealTime& realTime) {
    RealTimeHooks hooks;
    hooks.roomsAtLogin = [&](int player) {
        std::set<std::string> rooms{std::string(GLOBAL_CHAT)};
        if (const std::string tag = LoadAccount(db, player).guildTag; !tag.empty()) rooms.insert(GuildChat(tag));
        for (const std::string& room : rooms)
            if (realTime.Variable(room, "messages").is_null()) ShowChat(db, realTime, room);
        return rooms;
    };
    return hooks;
}

}  // namespace

std::string DateOf(std::int64_t seconds, bool withTime) {
    const std::tm date = fmt::gmtime(std::time_t(seconds));
    return withTime ? fmt::format("{:%Y-%m-%d %H:%M}", date) : fmt::format("{:%Y-%m-%d}", date);
}

std::string GuildChat(std::string_view tag) { return "guild " + std::string(tag); }

void ShowChat(Database& db, RealTime& realTime, const std::string& room) {
    nlohmann::json lines = nlohmann::json::array();  // newest first
    for (const auto& row :
         db.Query("SELECT id, time, name, tag, status, text FROM chat WHERE room = ? ORDER BY id DESC LIMIT ?", room,
                  SHOWN_LINES)) {
        lines.push_back({{"id", row.Int(0)},
                         {"time", row.Big(1) * 1000},
                         {"name", row.Text(2)},
                         {"tag", row.Text(3)},
                         {"upgrade", row.Int(4)},
                         {"msg", row.Text(5)}});
    }
    realTime.SetVariables(room, {{"messages", lines}});
}

void ForgetChat(Database& db, const std::string& room) { db.Run("DELETE FROM chat WHERE room = ?", room); }

Family Chats() {
    return {[](Database& db) {
                db.Run(
                    "CREATE TABLE IF NOT EXISTS chat (id INTEGER PRIMARY KEY AUTOINCREMENT, room TEXT, time INTEGER,"
                    " name TEXT, tag TEXT, status INTEGER, text TEXT)");
                db.Run("CREATE INDEX IF NOT EXISTS chatByRoom ON chat (room, id)");
            },
            {{"chat.php", [](Request& request) { return Speak(request, request.Text("channel")); }}},
            Hooks};
}
