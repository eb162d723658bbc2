#include "localserver/Rewards.h"

#include <stdexcept>

#include "cardmodel/OrvantaCard.h"
#include "engine/base/Strings.h"
#include "localserver/Accounts.h"

using namespace engine;

namespace {

constexpr std::pair<std::string_view, int> BOOSTERS[] = {{"ves", 501}, {"om", 502}, {"kn", 503}, {"tz", 504},
                                                         {"cp", 506},  {"pf", 507}, {"pp", 508}};
constexpr int DECKS = 600;

void Credit(Database& db, int player, std::string_view token) {
    const auto amount = [&](size_t suffix) { return ParseInt(token.substr(0, token.size() - suffix)).value_or(0); };
    if (token.ends_with("sv")) return GiveVessarite(db, player, amount(2));
    if (token.ends_with("g")) return GiveGold(db, player, amount(1));
    for (const auto& [name, product] : BOOSTERS)
        if (token == name) return GiveUnopened(db, player, product);
    if (token.starts_with("deck")) return GiveUnopened(db, player, DECKS + ParseInt(token.substr(4)).value_or(1));
    const int card = ParseInt(token).value_or(0);
    if (card <= 0) throw std::runtime_error("no such reward: " + std::string(token));
    GiveCard(db, player, card);
}

}  // namespace

void Rewards::CreateTables(Database& db) {
    db.Run("CREATE TABLE IF NOT EXISTS newRewards (id INTEGER PRIMARY KEY, player INTEGER, token TEXT)");
    db.Run(
        "CREATE TABLE IF NOT EXISTS heroes (player INTEGER, hero INTEGER, exp INTEGER, PRIMARY KEY (player, hero))"
        " WITHOUT ROWID");
    db.Run(
        "CREATE TABLE IF NOT EXISTS scores (player INTEGER, board INTEGER, points INTEGER,"
        " PRIMARY KEY (player, board)) WITHOUT ROWID");
}

void Rewards::Give(Database& db, int player, std::string_view token) {
    Credit(db, player, token);
    db.Run("INSERT INTO newRewards (player, token) VALUES (?, ?)", player, token);
}

std::string Rewards::TakeList(Database& db, int player) {
    std::string list;
    for (const auto& row : db.Query("SELECT token FROM newRewards WHERE player = ? ORDER BY id", player))
        list += (list.empty() ? "" : ",") + row.Text(0);
    if (!list.empty()) db.Run("DELETE FROM newRewards WHERE player = ?", player);
    return list;
}

void Rewards::GiveExperience(Database& db, int player, int amount) {
    ::GiveExperience(db, player, amount);
    const int hero = OrvantaCard::GetNormalizedHero(LoadAccount(db, player).deck, false);
    if (hero)
        db.Run(
            "INSERT INTO heroes (player, hero, exp) VALUES (?, ?, ?) ON CONFLICT DO UPDATE SET exp = exp + "
            "excluded.exp",
            player, hero, amount);
}

std::map<int, int> Rewards::HeroLevels(Database& db, int player) {
    std::map<int, int> levels;
    for (const auto& row : db.Query("SELECT hero, exp FROM heroes WHERE player = ?", player)) {
        int level = 1, exp = row.Int(1);
        for (int needed; exp >= (needed = ExpForNextLevel(level)); ++level) exp -= needed;
        levels[row.Int(0)] = level;
    }
    return levels;
}

void Rewards::AddScore(Database& db, int player, Board board, int points) {
    db.Run(
        "INSERT INTO scores (player, board, points) VALUES (?, ?, ?)"
        " ON CONFLICT DO UPDATE SET points = points + excluded.points",
        player, board, points);
}
