#pragma once

#include <utility>

#include "engine/base/Log.h"
#include "match/GameModel.h"

constexpr const char* NameOf(OwnerSideEnum side) {
    return side == OwnerSideEnum::Player ? "Player" : side == OwnerSideEnum::Enemy ? "Enemy" : "Unset";
}

// A line about the match that is being shown. Copies and matches without a screen are played by the thousand and keep
// quiet.
template <class... Args>
void LogMatch(fmt::format_string<Args...> text, Args&&... args) {
    if (GameModel::Game()) engine::Log::Info(text, std::forward<Args>(args)...);
}
