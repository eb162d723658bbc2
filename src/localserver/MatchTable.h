#pragma once
#include <array>
#include <optional>
#include <string>
#include <vector>

#include "localserver/Matches.h"
#include "match/MatchReplay.h"

// "+[ABC] Bob" in its parts.
struct PlayerMarks {
    std::string name, tag;
    int status = 0;
    explicit PlayerMarks(std::string_view decorated);
};

// A row of the table of matches: everything that must outlive the server. A match is "waiting" for its second player,
// "playing", "finished", or "gone" when it was left before it began.
struct StoredMatch {
    int id = 0;
    std::string type, state, password;
    std::int64_t created = 0;
    std::array<int, 2> players{};
    std::array<std::string, 2> names, decks, ratings;  // as the clients see them
    std::array<std::int64_t, 2> absentSince{};         // 0: he is there
    std::string history, victor;
    int winner = -1, turns = 0, drawOfferedBy = -1;  // seats
    std::array<int, 2> ratingChange{};
    bool isRated = false, isQuick = false, creatorGoesFirst = false, fiftyCardMinimum = false, mulligans = false;
    int gameTimer = 0;

    static void CreateTables(Database& db);
    static std::optional<StoredMatch> Load(Database& db, int id);
    static std::vector<StoredMatch> List(Database& db, std::string_view search);  // the newest first
    static std::vector<StoredMatch> InState(Database& db, std::string_view state);
    void Insert(Database& db);  // chooses the id: its parity says who begins
    void Save(Database& db) const;

    // What is said in it. Of a long talk the beginning is forgotten.
    void AddToChat(Database& db, const std::string& line) const;
    Database::Rows Chat(Database& db, int since) const;  // without so many lines, all that were ever said counted

    int SeatOf(int player) const { return player == 0 ? -1 : players[0] == player ? 0 : players[1] == player ? 1 : -1; }
    std::string Room() const;
    PlayerMarks Player(int seat) const { return PlayerMarks(names[size_t(seat)]); }
};

// What happens to a match. Each saves it and tells its room.
namespace MatchEvents {

void TakeSeat(Database& db, StoredMatch& match, int seat, int player, const std::vector<int>& deck);
void Open(RealTime& realTime, const StoredMatch& match);  // its room, with what is known already
void Begin(Database& db, RealTime& realTime, StoredMatch& match);
void Finish(Database& db, RealTime& realTime, StoredMatch& match, int winner);
// By its moves, which are played again: they may have ended it. While they leave it open, `loser` has lost, or neither.
MatchReplay Replay(StoredMatch& match);
void Decide(Database& db, RealTime& realTime, StoredMatch& match, int loser);
void Close(Database& db, RealTime& realTime, const StoredMatch& match);  // its room, and what was said there
// Before it begins a match is simply given up; then leaving loses it.
void Leave(Database& db, RealTime& realTime, StoredMatch& match, int seat);

}  // namespace MatchEvents

RealTimeHooks MatchHooks(Database& db, RealTime& realTime);
// Gives a lone player of a quick game or an open meltdown the computer as an opponent, after a while.
void AwaitOpponent(Database& db, RealTime& realTime, int match);
// Frees a seat when who took it doesn't come to the room.
void AwaitArrival(Database& db, RealTime& realTime, const StoredMatch& match, int seat);
