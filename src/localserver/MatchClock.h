#pragma once
#include <array>
#include <cstdint>
#include <string>
#include <string_view>

#include "localserver/Database.h"

// The chess clocks of a custom game, as the server hears the moves. Each client keeps its own clock, and gives up when
// that has run out. These are for who comes back with a new client, and for clients that never give up; so they run no
// faster than those of an honest player, and have patience with his link.
struct MatchClock {
    std::array<std::int64_t, 2> used{}, patience{60, 60};  // seconds, by seat
    int side = -1;                                         // whose time runs
    std::int64_t since = 0, shown = 0;  // from when; and when the other client will have shown all moves

    static void CreateTable(Database& db);
    static MatchClock Load(Database& db, int match);
    void Save(Database& db, int match) const;

    void Start(int first);  // or go on, after the server had ended
    void Hear(std::string_view moves, int next);
    bool HasRunOut(int minutes) const;
    std::string Left(int minutes) const;  // "600,431"

private:
    std::int64_t Used(int seat) const;
};
