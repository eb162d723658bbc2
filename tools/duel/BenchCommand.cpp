#include <fmt/format.h>
#include <sys/resource.h>

#include <chrono>

#include "Commands.h"
#include "Decks.h"
#include "Duel.h"
#include "Player.h"

namespace {

using Clock = std::chrono::steady_clock;

double Seconds(Clock::time_point since) { return std::chrono::duration<double>(Clock::now() - since).count(); }

// Plays on until the match is over or has reached that turn.
void PlayUntil(Player& player, int turn) {
    while (!Duel::IsOver() && GameModel::TurnCounter() < turn) {
        if (Duel::WaitsForMove())
            Duel::Apply(player.Next());
        else
            Duel::PassTime();
    }
}

double NanosecondsPerCopy(const Decks& decks) {
    constexpr int COPIES = 200000;
    Player::Random random(1);
    Duel duel(decks.Of(1, random), 1, OwnerSideEnum::Player, OwnerSideEnum::Player);
    GameModel::Scope current = duel.Current();
    RandomPlayer player(random);
    PlayUntil(player, 10);
    GameModel copy(*duel.model);
    Clock::time_point start = Clock::now();
    for (int i = 0; i < COPIES; ++i) copy = *duel.model;
    return Seconds(start) * 1e9 / COPIES;
}

double MatchesPerSecond(const Decks& decks) {
    constexpr double MEASURED_SECONDS = 3;
    Clock::time_point start = Clock::now();
    int matches = 0;
    for (; Seconds(start) < MEASURED_SECONDS; ++matches) {
        Player::Random random(static_cast<unsigned>(matches));
        Duel duel(decks.Of(matches, random), 1 + matches, OwnerSideEnum::Player, OwnerSideEnum::Player);
        GameModel::Scope current = duel.Current();
        RandomPlayer player(random);
        PlayUntil(player, 1000000);
    }
    return matches / Seconds(start);
}

}  // namespace

int BenchCommand(const Options& options) {
    Decks decks(options.Get("cards", "va"));  // the same set always, so that figures compare
    fmt::print("state copy: {:.0f} ns\n", NanosecondsPerCopy(decks));
    fmt::print("random matches: {:.0f} per second\n", MatchesPerSecond(decks));
    BenchComputer(options.Get("decks", "data/decks"));
    rusage usage{};
    getrusage(RUSAGE_SELF, &usage);
    fmt::print("peak memory: {:.1f} MB\n", static_cast<double>(usage.ru_maxrss) / 1024);
    return 0;
}
