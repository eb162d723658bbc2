#pragma once
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "core/base/Routine.h"

// The pool of a meltdown game: what came out of four packs, and the way of the finished deck into the lobby's game or
// the tournament.
class MeltdownDraft {
public:
    static constexpr float PingSeconds = 30;
    static bool IsActive();  // the deck builder was opened for one

    std::vector<int> pool;  // an id for each copy, with the player's cosmetics
    std::string packs;      // "12,15,7": the pool without them
    std::string problem;    // why there are none; empty: there are
    bool IsJoining() const { return isJoining; }

    // Until a tournament wants the deck as it is; none for a game of the lobby.
    std::optional<float> secondsLeft;

    Routine LoadPool();
    void Update(float seconds);  // keeps the lobby's game alive while the player builds
    Routine Play(std::vector<int> deck);
    static void Cancel();

    static std::vector<int> ParsePacks(std::string_view response);  // "12,15#7,7#"
    static int OwnTourIndex(std::string_view tourInfo);             // the player's seat; 0 when he isn't named

private:
    int seat = 0;  // in the tournament
    float pingCountdown = PingSeconds;
    bool isJoining = false;
};
