#pragma once
#include <fmt/format.h>

#include <initializer_list>
#include <string>
#include <string_view>
#include <utility>

#include "engine/base/Log.h"

// What players do with the game, told in single words: "buyCard card=21 qty=2". It stands in the log and goes nowhere
// else; no name, address or token may be in it.
struct Analytics {
    using Datum = std::pair<std::string_view, std::string>;

    static void Event(std::string_view name, std::initializer_list<Datum> data = {}) {
        std::string line(name);
        for (const auto& [key, value] : data) line += fmt::format(" {}={}", key, value);
        engine::Log::Info("Event: {}", line);
    }
};
