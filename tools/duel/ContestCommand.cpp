/*
 * Plays a series of matches between two kinds of player over the deck files and prints the score.
 * A log sink of its own counts errors during the series and shows the first 20. The exit code
 * tells only whether errors were logged, not who won.
 */
#include <fmt/format.h>

#include <algorithm>
#include <chrono>

#include "Commands.h"
#include "Decks.h"
#include "Duel.h"
#include "cardmodel/SpecificCard.h"
#include "engine/base/Log.h"

// Which of two players is stronger. Both hold the same deck, and each deck is played twice, so that each begins once.
int ContestCommand(const Options& options) {
    int matches = options.GetInt("matches", 100), seed = options.GetInt("seed", 0);
    std::vector<std::string> files = Decks::FilesIn(options.Get("decks", "data/decks"));
    int wins[2] = {}, draws = 0, unfinished = 0, errors = 0, mostTurns = 0;
    auto previous = engine::Log::SetSink([&](engine::LogLevel level, std::string_view line) {
        // A full hand that gets another card is allowed, and logged as an error.
        if (level != engine::LogLevel::Error || line.starts_with("Hand size is already at maximum")) return;
        if (++errors <= 20) fmt::print(stderr, "{}\n", line);
    });
    auto start = std::chrono::steady_clock::now();
    for (int match = seed; match < seed + matches; ++match) {
        // Seeded with the match number, so the shuffling doesn't depend on how many matches came
        // before: seed 57 with one match deals match 57 again.
        Player::Random random(static_cast<unsigned>(match));
        // Matches 6 and 7 both get deck 3, or deck 0 if there are only three files. Pairs start at
        // even numbers, so an odd seed begins in the middle of one.
        const std::string& file = files[static_cast<std::size_t>(match / 2) % files.size()];
        MatchSetup::Deck decks[] = {Decks::Read(file), Decks::Read(file)};
        // The generator runs on between the two, so the players hold the same cards in different
        // orders.
        for (auto& shuffled : decks) std::shuffle(shuffled.begin() + 1, shuffled.end(), random);
        Duel duel({decks[0], decks[1]}, match, OwnerSideEnum::Player,
                  match % 2 ? OwnerSideEnum::Enemy : OwnerSideEnum::Player);
        GameModel::Scope current = duel.Current();
        auto first = Player::Make(options.Get("p1", "beam"), random),
             second = Player::Make(options.Get("p2", "greedy"), random);
        duel.Play(*first, *second);
        GameState::GameStateType end = GameModel::CurGameState();
        // The comparison serves as the index: a victory is 0 and counts for p1, a defeat is 1 and
        // counts for p2. A match stopped at MOST_TURNS has neither state and ends up under
        // unfinished.
        if (end == GameState::victory || end == GameState::defeat)
            ++wins[end == GameState::defeat];
        else
            ++(end == GameState::tie ? draws : unfinished);
        mostTurns = std::max(mostTurns, GameModel::TurnCounter());
        if (options.Has("log"))
            fmt::print("match {} with {}: {} after {} turns\n", match, file, GameState::NameOf(end),
                       GameModel::TurnCounter());
    }
    double seconds = std::chrono::duration<double>(std::chrono::steady_clock::now() - start).count();
    // The sink refers to the local error count, so it must not stay installed after the return.
    engine::Log::SetSink(previous);
    fmt::print("{} : {}, {} draws, {} unfinished, {} errors, at most {} turns, {:.1f} matches per second\n", wins[0],
               wins[1], draws, unfinished, errors, mostTurns, matches / seconds);
    return errors == 0 ? 0 : 1;
}
