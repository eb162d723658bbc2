#include <fmt/format.h>

#include <algorithm>
#include <set>

#include "Commands.h"
#include "Decks.h"
#include "Duel.h"
#include "Invariants.h"
#include "Player.h"
#include "engine/base/Log.h"
#include "match/ReplayController.h"

namespace {

constexpr int MOST_TURNS = 400;  // an empty deck ends every match long before
constexpr int MOST_MOVES_A_TURN = 200;

// Cards whose script asks whether it is in a copy, and may then act otherwise.
const std::set<int> CARDS_THAT_KNOW_COPIES = {};

struct Failure : std::runtime_error {
    using std::runtime_error::runtime_error;
};

// A full hand that gets another card is allowed, and logged as an error.
struct ErrorWatch {
    std::string error;
    engine::Log::Sink previous;
    ErrorWatch() {
        previous = engine::Log::SetSink([this](engine::LogLevel level, std::string_view line) {
            if (level == engine::LogLevel::Error && error.empty() && !line.starts_with("Hand size is already at maximum"))
                error = line;
        });
    }
    ~ErrorWatch() { engine::Log::SetSink(previous); }
    void Check() {
        if (!error.empty()) throw Failure("logged: " + std::exchange(error, {}));
    }
};

void Compare(const std::vector<std::string>& expected, const std::vector<std::string>& found, const char* what) {
    for (std::size_t i = 0; i < expected.size(); ++i)
        if (expected[i] != found[i]) throw Failure(fmt::format("{}:\n  {}\n  {}", what, expected[i], found[i]));
}

// Two clients: one plays, the other replays the history with the sides swapped.
class CheckedMatch {
public:
    CheckedMatch(const std::array<MatchSetup::Deck, 2>& decks, int id, Player::Random& random, ErrorWatch& errors)
        : begins(random() % 2 ? OwnerSideEnum::Player : OwnerSideEnum::Enemy),
          here(decks, id, OwnerSideEnum::Player, begins),
          there({decks[1], decks[0]}, id, OwnerSideEnum::Enemy, OppositeOf(begins)),
          player(random),
          errors(errors),
          numberOfCards(here.model->cards.Count()) {}

    void Play() {
        GameModel::Scope current = here.Current();
        int movesThisTurn = 0, turn = 0;
        while (!Duel::IsOver()) {
            if (!Duel::WaitsForMove()) {
                PassTime();
                continue;
            }
            if (std::exchange(turn, GameModel::TurnCounter()) != GameModel::TurnCounter()) movesThisTurn = 0;
            if (turn > MOST_TURNS) throw Failure("the match doesn't end");
            Move(++movesThisTurn > MOST_MOVES_A_TURN);
        }
    }

    // What happened last, for a failure.
    std::string lastMove = "nothing";
    const std::string& History() const { return here.record.mpHistory; }

private:
    void PassTime() {
        Duel::PassTime();
        {
            GameModel::Scope other = there.Current();
            Duel::PassTime();
        }
        CheckClients();
    }

    // A whole move, with its targets and second parts: on a copy first, then on both clients.
    void Move(bool mustEndTurn) {
        auto before = StateLines(OwnerSideEnum::Player);
        std::vector<std::string> tokens;
        lastMove.clear();
        GameModel::CreateCopy();
        GameModel::GameStateActivate(GameModel::CurGameState());  // highlights what can be done
        do {
            tokens.push_back(mustEndTurn && GameModel::CurGameState() == GameState::action ? "ET" : player.Next());
            lastMove += tokens.back() + " " + Duel::InWords(tokens.back()) + "; ";
            Duel::Apply(tokens.back());
            errors.Check();
        } while (!Duel::IsAtRest() && !Duel::IsOver());
        auto inCopy = StateLines(OwnerSideEnum::Player);
        GameModel::CleanupTesting();
        Compare(before, StateLines(OwnerSideEnum::Player), "a copy changed the match");

        for (const std::string& token : tokens) {
            here.record.mpHistory += token;
            Duel::Apply(token);
            errors.Check();
            GameModel::Scope other = there.Current();
            there.record.mpHistory += token;
            while (there.record.mpTurnIndex < static_cast<int>(there.record.mpHistory.size())) replay.ProcessCommands();
            replay.ProcessCommands();  // the cast of a shown card
            errors.Check();
        }
        Compare(inCopy, StateLines(OwnerSideEnum::Player), "the match went another way than its copy");
        CheckClients();
        if (std::string problem = BrokenInvariant(numberOfCards); !problem.empty()) throw Failure(problem);
    }

    void CheckClients() {
        errors.Check();
        std::uint64_t hash = GameModel::Hash(OwnerSideEnum::Player);
        auto lines = StateLines(OwnerSideEnum::Player);
        GameModel::Scope other = there.Current();
        if (hash == GameModel::Hash(OwnerSideEnum::Enemy)) return;
        Compare(lines, StateLines(OwnerSideEnum::Enemy), "the clients differ");
        throw Failure("the clients' hashes differ");
    }

    OwnerSideEnum begins;
    Duel here, there;
    ReplayController replay;
    RandomPlayer player;
    ErrorWatch& errors;
    int numberOfCards;
};

}  // namespace

int CheckCommand(const Options& options) {
    int matches = options.GetInt("matches", 100);
    int seed = options.GetInt("seed", 1);
    Decks decks(options.Get("cards"));
    ErrorWatch errors;
    std::map<std::string, int> failures;
    int turns = 0;
    for (int i = 0; i < matches; ++i) {
        // Each match can be played again alone: its seed settles the decks and the moves.
        Player::Random random(static_cast<unsigned>(seed + i));
        CheckedMatch match(decks.Of(seed + i, random), seed + i, random, errors);
        try {
            match.Play();
        } catch (const std::exception& error) {
            errors.error.clear();
            std::string what = error.what();
            fmt::print("seed {}: {}\n  move: {}\n  history: {}\n", seed + i, what, match.lastMove, match.History());
            ++failures["all"];
            if (failures["all"] >= options.GetInt("failures", 1)) return 1;
        }
        GameModel::Scope current(GameModel::Model());
        turns += 1;
    }
    fmt::print("{} matches checked, {} failed\n", matches, failures["all"]);
    return failures["all"] ? 1 : 0;
}
