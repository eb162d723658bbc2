#pragma once
#include <array>
#include <cstdint>
#include <nlohmann/json.hpp>
#include <string>
#include <string_view>
#include <vector>

#include "localserver/Database.h"

class RealTime;

// One tournament: read from the database, changed and written back within a request. Its players ask every few
// seconds, and time passes for it whenever one does, so it needs no timer and goes on after a restart.
//
//   waiting  seats fill up; who leaves gets his fee back
//   picking  draft only: everybody takes a card from the pack before him, then the packs move on
//   playing  decks are handed in (not in a "normal" tournament) and the bracket is played
//   finished
struct TournamentRecord {
    struct Seat {
        int player = 0;
        std::string name;
        std::int64_t seen = 0;  // when he last asked
        bool hasLeft = false;
        std::vector<std::vector<int>> packs;  // of a draft: the open one is what lies before him now
        std::vector<int> cards;               // what he may build his deck from
        int pick = 0, lastPick = 0;           // 0: none
        bool wasPickedForHim = false;         // lastPick, because his time ran out
        std::vector<int> deck;
        bool wasDeckDrawn = false;  // because none had come in time
    };
    // Two seats that play each other, -1 while they aren't decided.
    struct Game {
        std::array<int, 2> seats{-1, -1};
        std::int64_t since = 0;  // when both could begin, then when the first one came
        int match = 0, winner = -1;
        bool IsPlayed() const { return winner >= 0; }
    };

    int id = 0, size = 2;
    std::string type = "normal";  // "meltdown", "draft"
    std::string state = "waiting";
    std::string password, chat;
    std::int64_t created = 0;
    std::int64_t deadline = 0;  // of the start, the pick, or the decks
    int pack = 0, card = 0;     // of a draft: what is picked now
    std::vector<Seat> seats;
    std::vector<Game> games;  // column by column: the winners of 0 and 1 play each other in game size / 2

    static void CreateTable(Database& db);
    static std::vector<TournamentRecord> Current(Database& db);  // all that aren't over
    static TournamentRecord Find(Database& db, int id);          // refuses when there is none
    static TournamentRecord Create(Database& db, std::string_view type, int size, const std::string& password);
    static void ForgetDeserted(Database& db);  // in whose waiting room nobody is; the list makes new ones
    void Save(Database& db) const;

    int Fee() const;
    std::string FullType() const { return "tournament/" + type; }
    bool IsFull() const { return int(seats.size()) == size; }
    int SeatOf(int player) const;  // -1: he has none, or has left
    bool IsBeaten(int seat) const;
    int Champion() const { return games.empty() ? -1 : games.back().winner; }
    bool NeedsDeck(int seat) const { return state != "waiting" && seats[size_t(seat)].deck.empty(); }
    bool IsReady(const Game& game) const;  // both seats are decided and have their decks

    void Join(Database& db, int player);
    void Leave(Database& db, RealTime& realTime, int seat);
    void Start(Database& db);
    void Pass(Database& db, RealTime& realTime);  // does what time and finished matches have decided
    int EnterMatch(Database& db, RealTime& realTime, int seat);
    int SecondsToJoin(int match) const;  // that the opponent still has
    void Say(std::string_view name, std::string_view text);
    // Said by the tournament itself, to each player in his language.
    void Announce(std::string_view sentence, std::string_view name = "");
    std::string ChatIn(std::string_view language) const;

    // The cards (TournamentCards.cpp).
    void DealPacks();
    void Pick(int seat, int card);
    void HandIn(Database& db, int seat, const std::vector<int>& wanted);
    std::string PacksText() const;

private:
    void SetDeadline(int seconds);
    bool HaveAllPicked() const;
    void EndPicks(Database& db);
    void PassGame(Database& db, RealTime& realTime, int game);
    int AbsentSide(Database& db, RealTime& realTime, const Game& game) const;
    void Win(Database& db, int game, int side);
    std::vector<int> LegalDeck(Database& db, int seat, const std::vector<int>& wanted) const;
};
