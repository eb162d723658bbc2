#pragma once
#include <chrono>

#include "engine/base/Clock.h"

// Days are counted in UTC. Shelves, quests and the daily chest begin anew with each.
inline int Today() {
    return int(std::chrono::floor<std::chrono::days>(engine::Clock::Now()).time_since_epoch().count());
}
