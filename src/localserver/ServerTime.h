#pragma once
#include <chrono>
#include <cstdint>

#include "engine/base/Clock.h"

// Since 1970.
inline std::int64_t NowInSeconds() {
    return std::chrono::duration_cast<std::chrono::seconds>(engine::Clock::Now().time_since_epoch()).count();
}

// Days are counted in UTC. Shelves, quests and the daily chest begin anew with each.
inline int Today() {
    return int(std::chrono::floor<std::chrono::days>(engine::Clock::Now()).time_since_epoch().count());
}
