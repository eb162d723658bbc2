// What the server tells everybody: data/server/content.json.
#include <fmt/format.h>

#include <algorithm>

#include "cardmodel/OrvantaCard.h"
#include "engine/net/HttpRequest.h"
#include "localserver/Accounts.h"
#include "localserver/Endpoints.h"
#include "localserver/Rewards.h"
#include "localserver/ServerData.h"
#include "localserver/Settings.h"

using namespace engine;
using nlohmann::json;

namespace {

void CreateContentTables(Database& db) {
    db.Run("CREATE TABLE IF NOT EXISTS announced (player INTEGER, id TEXT, PRIMARY KEY (player, id)) WITHOUT ROWID");
    db.Run(
        "CREATE TABLE IF NOT EXISTS votes (player INTEGER, id TEXT, choice INTEGER, PRIMARY KEY (player, id))"
        " WITHOUT ROWID");
}

std::string Text(const json& from, const char* key) { return from.value(key, ""); }

// Pictures are the game's own, from this server's content folder.
std::string Picture(const Request& request, const json& from) {
    const std::string name = Text(from, "picture");
    if (name.empty()) return "";
    return fmt::format("http://{}:{}/content/512/{}.jpg", request.caller.host, ServerSettings::port, name);
}

std::string News(Request& request) {
    std::string text = "OK";
    for (const json& item : ServerData("content", request.Language()).at("news"))
        text += fmt::format("\n{}\n{}\n{}\n{}", Text(item, "title"), Text(item, "text"), Picture(request, item),
                            Text(item, "link"));
    return text;
}

// Clients open a scene of its own for it, so each player gets it once.
std::string Announcement(Request& request) {
    const json& news = ServerData("content", request.Language()).at("announcement");
    if (request.db.Run("INSERT OR IGNORE INTO announced (player, id) VALUES (?, ?)", request.player,
                       Text(news, "id")) == 0)
        return "none";
    return fmt::format("OK\n{}\n{}\n{}\n{}\n{}", Text(news, "title"), EscapeUrl(Text(news, "text")),
                       Picture(request, news), Text(news, "button"), Text(news, "link"));
}

std::string Vote(Request& request) {
    const json& vote = ServerData("content", request.Language()).at("vote");
    const std::string id = Text(vote, "id");
    const json& options = vote.at("options");
    if (options.empty()) return "OK\n0";
    if (request.Text("a") == "vote") {
        const int choice = request.Number("choice", -1);
        if (choice < 0 || size_t(choice) >= options.size()) throw Refusal{"Please choose one of the answers."};
        request.db.Run("INSERT OR REPLACE INTO votes (player, id, choice) VALUES (?, ?, ?)", request.player, id,
                       choice);
        return "OK";
    }
    const auto rows = request.db.Query("SELECT choice FROM votes WHERE player = ? AND id = ?", request.player, id);
    return fmt::format("OK\n{}\n{}\n{}\n{}\n{}\n{}\n{}\n{}", id, rows.empty() ? -1 : rows[0].Int(0),
                       Text(vote, "title"), EscapeUrl(Text(vote, "text")), Picture(request, vote), Text(vote, "link"),
                       fmt::join(options.get<std::vector<std::string>>(), ";"), Text(vote, "closes"));
}

std::string Tips(Request& request) {
    const auto tips = ServerData("content", request.Language()).at("tips").get<std::vector<std::string>>();
    return fmt::format("OK\n{}\n{}", tips.size(), fmt::join(tips, "\n"));
}

// The player's own row first, then the best. `ranking` gives players and their points.
std::string Board(Request& request, const Database::Rows& ranking) {
    constexpr int SHOWN = 50;
    std::string own = "0,0,,0", rows;
    for (size_t i = 0; i < ranking.size(); ++i) {
        const int player = ranking[i].Int(0);
        if (i >= SHOWN && player != request.player) continue;
        const Account account = LoadAccount(request.db, player);
        const std::string row =
            fmt::format("{},{},{},{},{},{}", i + 1, OrvantaCard::GetNormalizedHero(account.deck, false),
                        Neutral(account.name, ","), ranking[i].Int(1), account.status, Neutral(account.guildTag, ","));
        if (player == request.player) own = row;
        if (i < SHOWN) rows += '\n' + row;
    }
    return own + rows + "\n===\n";
}

std::string TopPlayers(Request& request) {
    const auto byScore = [&](Rewards::Board board) {
        return Board(request,
                     request.db.Query("SELECT player, points FROM scores WHERE board = ? ORDER BY points DESC", board));
    };
    const auto byRating = request.db.Query("SELECT id, rating FROM accounts WHERE deck != '' ORDER BY rating DESC, id");
    const auto leader = request.db.Query("SELECT player FROM scores WHERE board = ? ORDER BY points DESC LIMIT 1",
                                         Rewards::Board::score);
    std::string champion = ",0";  // nobody yet
    if (!leader.empty()) {
        const Account best = LoadAccount(request.db, leader[0].Int(0));
        const auto sleeve = std::ranges::find_if(best.deck, [](int card) { return card >= 510000 && card < 540000; });
        champion = fmt::format("{},{}", Neutral(best.name, ","), sleeve == best.deck.end() ? 0 : *sleeve % 1000);
    }
    return byScore(Rewards::Board::score) + Board(request, byRating) + byScore(Rewards::Board::meltdown) +
           byScore(Rewards::Board::proTour) + champion;
}

}  // namespace

Family Content() {
    return {CreateContentTables,
            {{"news4.php", News},
             {"announcement.php", Announcement},
             {"vote.php", Vote},
             {"tips.php", Tips},
             {"topplayers.php", TopPlayers},
             {"reviewedgame.php", [](Request&) { return std::string("OK"); }}}};
}
