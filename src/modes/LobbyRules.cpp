#include "modes/LobbyRules.h"

#include <algorithm>
#include <utility>

#include "core/base/Loc.h"
#include "engine/base/Strings.h"
#include "session/Decks.h"
#include "session/Names.h"
#include "session/Player.h"
#include "session/Tournaments.h"

namespace LobbyRules {

bool IsListed(const MPGameInfo& game, Tab tab) {
    const bool isMeltdown = game.type == "meltdown";
    switch (tab) {
        case Tab::rated:
            return !isMeltdown && game.rated != "0";
        case Tab::custom:
            return !isMeltdown && game.rated != "1";
        case Tab::meltdown:
            return isMeltdown;
        case Tab::tournament:
            return IsTournament(game);
    }
    return false;
}

bool IsOrdinary(const MPGameInfo& game) { return game.type.empty() || game.type == "normal"; }

bool IsTournament(const MPGameInfo& game) { return game.type.starts_with("tournament"); }

static bool IsOwnGame(const MPGameInfo& game) {
    const std::string& own = GameManager::player.playerName;
    return GameManager::tournaments.tourNow.id == game.id || GameManager::NamesAreEqual(game.player1, own) ||
           GameManager::NamesAreEqual(game.player2, own);
}

bool CostsFee(const MPGameInfo& game) { return IsTournament(game) && game.state == "open" && !IsOwnGame(game); }

bool AsksPassword(const MPGameInfo& game) { return game.needPw == "1" && game.state != "finished" && !IsOwnGame(game); }

int DeckMinimum(const MPGameInfo& game) {
    return game.options.fiftyCardMinimum ? GameManager::FiftyCardDeckMinimum : GameManager::MultiplayerDeckMinimum;
}

std::string GameState(const std::string& state) {
    if (state == "waiting") return Loc::T("LOBBY_WAITING");
    if (state == "playing") return Loc::T("LOBBY_PLAYING");
    if (state == "finished") return Loc::T("LOBBY_FINISHED");
    return state;
}

std::string GameAge(const std::string& age) {
    constexpr std::pair<const char*, const char*> UNITS[] = {
        {"s", "LOBBY_AGE_SECONDS"}, {"m", "LOBBY_AGE_MINUTES"},     {"h", "LOBBY_AGE_HOURS"}, {"d", "LOBBY_AGE_DAYS"},
        {"w", "LOBBY_AGE_WEEKS"},   {"months", "LOBBY_AGE_MONTHS"}, {"y", "LOBBY_AGE_YEARS"}};
    if (age == "now") return Loc::T("LOBBY_NOW");
    const size_t digits = std::min(age.find_first_not_of("0123456789"), age.size());
    for (const auto& [unit, term] : UNITS)
        if (digits > 0 && age.substr(digits) == unit) return Loc::T(term, age.substr(0, digits));
    return age;
}

std::string StatusOf(const MPGameInfo& game) {
    if (IsTournament(game)) {
        const std::string more = CostsFee(game) ? Loc::T("LOBBY_TOURNAMENT_FEE", GameManager::TournamentFee(game.type))
                                 : game.state == "playing" ? Loc::T("LOBBY_PLAYING")
                                                           : "";
        for (const TournamentCommonInfo& tournament : GameManager::lobby.toursList)
            if (tournament.id == game.id)
                return Loc::T("LOBBY_TOURNAMENT_SEATS", tournament.cursize, tournament.size) + "\n" + more;
    }
    if (game.state == "waiting")
        return Loc::T(game.needPw == "1" ? "LOBBY_WAITING_PW" : "LOBBY_WAITING") + "... " + GameAge(game.created);
    const std::string state = GameState(game.state);
    return game.created == "now" ? state : Loc::T("LOBBY_STATUS_CREATED", state, GameAge(game.created));
}

std::string PlayerLabel(const MPGameInfo& game, int player) {
    const bool isFirst = player == 1;
    if (isFirst && IsTournament(game))
        return Loc::T(game.type.ends_with("draft")      ? "LOBBY_TOURNAMENT_DRAFT"
                      : game.type.ends_with("meltdown") ? "LOBBY_TOURNAMENT_MELTDOWN"
                                                        : "LOBBY_TOURNAMENT");
    const std::string& name = isFirst ? game.player1 : game.player2;
    if (name.empty()) return "";
    const int status = isFirst ? game.status1 : game.status2;
    const std::string &tag = isFirst ? game.tag1 : game.tag2, &rating = isFirst ? game.rating1 : game.rating2;
    const bool hasWon = game.state == "finished" && game.victor == name;
    const std::string shown =
        hasWon ? GameManager::FormatPlayerName(GameManager::PlainPlayerName(name, status, tag), 0, "", "#00ff00")
               : GameManager::FormatPlayerName(name, status, tag);
    return rating.empty() ? shown : shown + "\n" + Loc::T("PLAYER_RATING", rating);
}

}  // namespace LobbyRules
