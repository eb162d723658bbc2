#pragma once

#include <cstdint>

#include "cardmodel/CurrentMatch.h"

// A number of the running match. It reads and writes like an int, but memory never holds it in plain form: it is held
// under a key that the match redraws every 2 seconds, so a search through the process's memory doesn't find it.
class Stat {
public:
    Stat() = default;
    Stat(int value) : held(static_cast<std::uint32_t>(value) ^ theMatch.statKey) {}
    operator int() const { return static_cast<int>(held ^ theMatch.statKey); }

    Stat& operator+=(int amount) { return *this = *this + amount; }
    Stat& operator-=(int amount) { return *this = *this - amount; }

    // Holds the same value under another key.
    void Rekey(std::uint32_t change) { held ^= change; }

private:
    std::uint32_t held;
};
