/*
 * Plays one match between two players chosen by the options and prints the result, the move
 * history and a hash of the final state. A single generator, seeded from the options, is handed to
 * the decks, decides who begins and then serves the players, so the order in which it is used
 * belongs to what a seed means.
 */
#include <fmt/format.h>

#include <map>

#include "Commands.h"
#include "Decks.h"
#include "Duel.h"
#include "Player.h"

namespace {

void LogMove(const std::string& token) {
    static int lastTurn = -1;
    // The exchange stores the present turn and yields the last one, so the heading is printed once
    // per turn. Starting from -1 gives the first move a heading, too.
    if (std::exchange(lastTurn, GameModel::TurnCounter()) != GameModel::TurnCounter()) {
        bool isFirst = GameModel::CurSide() == OwnerSideEnum::Player;
        fmt::print("Turn {}, {} ({} health against {})\n", GameModel::TurnCounter() + 1,
                   isFirst ? "player 1" : "player 2", int(GameModel::GetHero()->CurHealth),
                   int(GameModel::GetEnemyHero()->CurHealth));
    }
    fmt::print("  {}\n", Duel::InWords(token));
}

}  // namespace

int PlayCommand(const Options& options) {
    int seed = options.GetInt("seed", 1);
    Player::Random random(static_cast<unsigned>(seed));
    // Runs even when files replace both decks, so the generator isn't used any differently for
    // what follows.
    auto decks = Decks(options.Get("cards")).Of(seed, random);
    if (options.Has("deck1")) decks[0] = Decks::Read(options.Get("deck1"));
    if (options.Has("deck2")) decks[1] = Decks::Read(options.Get("deck2"));
    OwnerSideEnum begins = random() % 2 ? OwnerSideEnum::Player : OwnerSideEnum::Enemy;
    Duel duel(decks, seed, OwnerSideEnum::Player, begins);
    // Keeps this match the current one for the static calls of GameModel down to the end.
    GameModel::Scope current = duel.Current();
    std::unique_ptr<Player> players[] = {Player::Make(options.Get("p1", "random"), random),
                                         Player::Make(options.Get("p2", "random"), random)};
    duel.Play(*players[0], *players[1], options.Has("log") ? LogMove : nullptr);
    static const std::map<GameState::GameStateType, const char*> RESULTS = {
        {GameState::tie, "A draw"}, {GameState::victory, "Player 1 wins"}, {GameState::defeat, "Player 2 wins"}};
    auto result = RESULTS.find(GameModel::CurGameState());
    fmt::print("{} after {} turns\n", result == RESULTS.end() ? "Nobody wins" : result->second,
               GameModel::TurnCounter() + 1);
    fmt::print("history {}\nstate {:016x}\n", duel.record.mpHistory, GameModel::Hash());
    return 0;
}
