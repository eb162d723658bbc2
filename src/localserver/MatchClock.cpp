#include "localserver/MatchClock.h"

#include <fmt/format.h>

#include <algorithm>
#include <cctype>
#include <nlohmann/json.hpp>

#include "localserver/ServerTime.h"

NLOHMANN_DEFINE_TYPE_NON_INTRUSIVE(MatchClock, used, patience, side, since, shown)

// A client shows the opponent's moves one after the other before its player's time begins.
static constexpr int SECONDS_TO_DEAL = 15, SECONDS_TO_SHOW = 3;

void MatchClock::CreateTable(Database& db) {
    db.Run("CREATE TABLE IF NOT EXISTS matchClocks (match INTEGER PRIMARY KEY, data TEXT)");
}

MatchClock MatchClock::Load(Database& db, int match) {
    const auto rows = db.Query("SELECT data FROM matchClocks WHERE match = ?", match);
    return rows.empty() ? MatchClock() : nlohmann::json::parse(rows[0].Text(0)).get<MatchClock>();
}

void MatchClock::Save(Database& db, int match) const {
    db.Run("INSERT OR REPLACE INTO matchClocks (match, data) VALUES (?, ?)", match, nlohmann::json(*this).dump());
}

void MatchClock::Start(int first) {
    side = first;
    since = shown = NowInSeconds() + SECONDS_TO_DEAL;
}

void MatchClock::Hear(std::string_view moves, int next) {
    const std::int64_t now = NowInSeconds();
    used[size_t(side)] = Used(side);
    shown = std::max(shown, now) +
            SECONDS_TO_SHOW * std::ranges::count_if(moves, [](unsigned char c) { return std::isalpha(c); });
    since = next == side ? std::max(since, now) : shown;
    side = next;
}

std::int64_t MatchClock::Used(int seat) const {
    return used[size_t(seat)] + (seat == side ? std::max<std::int64_t>(NowInSeconds() - since, 0) : 0);
}

bool MatchClock::HasRunOut(int minutes) const {
    return side >= 0 && Used(side) > 60 * minutes + patience[size_t(side)];
}

std::string MatchClock::Left(int minutes) const {
    const auto left = [&](int seat) { return std::max<std::int64_t>(60 * minutes - Used(seat), 0); };
    return fmt::format("{},{}", left(0), left(1));
}
