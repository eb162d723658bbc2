#include "modes/Bracket.h"

#include "engine/base/Strings.h"
#include "session/Player.h"

using engine::Split;

namespace {

// "1:7:Ann:8:Bob#2:0::0:", two players each. The champion of a small tournament follows as "4:7:Ann".
std::vector<Bracket::Player> ReadSlots(const std::string& matches) {
    std::vector<Bracket::Player> slots;
    for (const std::string& match : Split(matches, "#")) {
        const auto fields = Split(match, ":");
        if (fields.size() < 3) continue;
        slots.push_back({fields[1], fields[2]});
        slots.push_back(fields.size() < 5 ? Bracket::Player{} : Bracket::Player{fields[3], fields[4]});
    }
    return slots;
}

bool IsDecided(const Bracket::Player& player) { return !player.name.empty() && player.id != "0"; }

}  // namespace

Bracket::Player Bracket::ReadPlayer(const std::string& text) {
    const size_t colon = text.find(':');
    if (colon == text.npos) return {};
    return {text.substr(0, colon), text.substr(colon + 1)};
}

Bracket Bracket::Read(const TournamentInfo& info) {
    Bracket bracket;
    std::vector<Player> slots = ReadSlots(info.matches);
    size_t next = 0;
    for (int players = info.size; players > 1; players /= 2) {
        auto& column = bracket.columns.emplace_back(size_t(players / 2));
        for (Match& match : column)
            for (Player& player : match.players)
                if (next < slots.size()) player = slots[next++];
    }
    bracket.champion = ReadPlayer(info.champion);
    if (!IsDecided(bracket.champion) && next < slots.size()) bracket.champion = slots[next];

    for (size_t column = 0; column < bracket.columns.size(); ++column)
        for (size_t i = 0; i < bracket.columns[column].size(); ++i) {
            Match& match = bracket.columns[column][i];
            const bool isFinal = column + 1 == bracket.columns.size();
            const Player& winner = isFinal ? bracket.champion : bracket.columns[column + 1][i / 2].players[i % 2];
            for (int side = 0; side < 2; ++side)
                if (IsDecided(winner) && match.players[size_t(side)].id == winner.id) match.winner = side;

            const auto game = info.ListTournamentGame.find(match.players[0].id + match.players[1].id);
            if (game == info.ListTournamentGame.end()) continue;
            const auto wins = Split(game->second.ratio, ":");
            if (wins.size() == 2) match.wins = {wins[0], wins[1]};
            const std::string& own = GameManager::player.playerId;  // he plays it, and doesn't watch
            const bool isOwn = match.players[0].id == own || match.players[1].id == own;
            if (game->second.state == "playing" && !isOwn) match.watchedAs = game->second.lobby_id;
        }
    return bracket;
}
