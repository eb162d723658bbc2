#pragma once

#include <string>
#include <utility>

// What the player is doing, in two lines that friends may see. Each screen says it when it opens. No presence service
// is connected yet, so the lines are only kept.
struct Presence {
    inline static std::string line1 = "Logging in...", line2;

    static void SetStatus(std::string what, std::string where) {
        line1 = std::move(what);
        line2 = std::move(where);
    }
};
