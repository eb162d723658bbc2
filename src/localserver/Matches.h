#pragma once
#include <array>
#include <optional>
#include <string>
#include <vector>

#include "localserver/Database.h"
#include "localserver/RealTime.h"

struct Request;

// Matches between players, for the families that pay for them or arrange them. Who has won, the server finds out itself
// by playing the moves again.
struct MatchResult {
    bool isOver = false;
    std::string type;                   // "normal", "meltdown" or "tournament/..."
    std::array<int, 2> players{};       // by seat; 0: nobody yet, or the computer
    int winner = -1;                    // the seat; -1: a draw
    std::array<int, 2> ratingChange{};  // the accounts have it already
    int turns = 0;                      // both sides' count

    int SeatOf(int player) const { return players[0] == player ? 0 : players[1] == player ? 1 : -1; }
};
std::optional<MatchResult> FindMatch(Database& db, int match);  // none: there is no such match

// Who gives up reports his loss before he leaves the room. No change when the match is over or not his.
void Concede(Database& db, RealTime& realTime, int match, int player);

// The finished matches that the player is to be paid for. Each is named once.
std::vector<int> TakeUnpaid(Database& db, int player);

struct NewMatch {
    std::string type;
    std::array<int, 2> players{};
    std::array<std::vector<int>, 2> decks;  // the hero first; they are shuffled here
    bool isRated = false;
};
int ArrangeMatch(Database& db, RealTime& realTime, const NewMatch& wanted);  // gives its id

// Tournaments stand in the lobby's list: those with free seats, at least one of each type, and those in which the
// player has a seat. Who searches for somebody sees only that one's.
struct ListedTournament {
    int id = 0, size = 0, players = 0;
    std::string state, host, type;  // "tournament/..."
    std::int64_t created = 0;       // seconds since 1970
    bool needsPassword = false;
    bool isAwaited = false;  // the player has a seat, and isn't beaten
};
std::vector<ListedTournament> ListTournaments(Request& request);
