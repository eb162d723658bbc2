#include <fmt/format.h>

#include <set>

#include "Commands.h"
#include "Decks.h"
#include "Duel.h"
#include "Invariants.h"
#include "Player.h"
#include "ShownClient.h"
#include "cardmodel/SpecificCard.h"
#include "engine/base/Log.h"
#include "match/ReplayController.h"

namespace {

constexpr int MOST_TURNS = 400;  // an empty deck ends every match long before
constexpr int MOST_MOVES_A_TURN = 200;

struct Failure : std::runtime_error {
    using std::runtime_error::runtime_error;
};

// A full hand that gets another card is allowed, and logged as an error.
struct ErrorWatch {
    std::string error;
    engine::Log::Sink previous;
    ErrorWatch() {
        previous = engine::Log::SetSink([this](engine::LogLevel level, std::string_view line) {
            if (level == engine::LogLevel::Error && error.empty() &&
                !line.starts_with("Hand size is already at maximum"))
                error = line;
        });
    }
    ~ErrorWatch() { engine::Log::SetSink(previous); }
    void Check() {
        if (!error.empty()) throw Failure("logged: " + std::exchange(error, {}));
    }
};

// The cards that were cast from a hand, and those whose ability or weapon was used, by id: a check says little about
// the others.
std::set<int> playedCards, usedCards;

void NoteAct(const std::string& token) {
    if ((token[0] != 'C' && token[0] != 'A') || token[1] == '-') return;
    Card card(std::stoi(token.substr(1)));
    if (token[0] == 'C')
        (GameModel::HandContains(card) ? playedCards : usedCards).insert(card->OriginalCardNumber);
    else if (Card weapon = GameModel::GetWeapon(card))
        usedCards.insert(weapon->OriginalCardNumber);
}

bool HasUse(int id) {
    TemporaryCard card(id);
    return card->IsWeapon() || card->Script().AbilityCost() != 999;
}

// The current match at one moment. Its lines cost far more than its hash, so they are written only when a failed match
// is played again to see what differs.
struct Snapshot {
    std::uint64_t hash;
    std::vector<std::string> lines;

    Snapshot(OwnerSideEnum first, bool withLines) : hash(GameModel::Hash(first)) {
        if (withLines) lines = StateLines(first);
    }
    void MustEqual(const Snapshot& other, const char* otherwise) const {
        for (std::size_t i = 0; i < lines.size(); ++i)
            if (lines[i] != other.lines[i])
                throw Failure(fmt::format("{}:\n  {}\n  {}", otherwise, lines[i], other.lines[i]));
        if (hash != other.hash) throw Failure(otherwise);
    }
};

// Three clients: one plays, the others replay the history, one of them with the sides swapped, one with a screen.
class CheckedMatch {
public:
    CheckedMatch(const std::array<MatchSetup::Deck, 2>& decks, int id, Player::Random& random, ErrorWatch& errors,
                 bool isDetailed)
        : begins(random() % 2 ? OwnerSideEnum::Player : OwnerSideEnum::Enemy),
          here(decks, id, OwnerSideEnum::Player, begins),
          there({decks[1], decks[0]}, id, OwnerSideEnum::Enemy, OppositeOf(begins)),
          shown(decks, id, OwnerSideEnum::Player, begins),
          player(random),
          errors(errors),
          isDetailed(isDetailed),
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
        const Snapshot before = Now();
        std::vector<std::string> tokens;
        lastMove.clear();
        GameModel::CreateCopy();
        GameModel::Model().isSimulating = false;  // some cards hide from the computer opponent's copies
        try {
            do {
                tokens.push_back(mustEndTurn && GameModel::CurGameState() == GameState::action ? "ET" : player.Next());
                lastMove += tokens.back() + " " + Duel::InWords(tokens.back()) + "; ";
                Duel::Apply(tokens.back());
                errors.Check();
            } while (!Duel::IsAtRest() && !Duel::IsOver());
        } catch (...) {
            GameModel::CleanupTesting();  // or every later match would find the copy
            throw;
        }
        const Snapshot inCopy = Now();
        GameModel::CleanupTesting();
        before.MustEqual(Now(), "a copy changed the match");

        for (const std::string& token : tokens) {
            here.record.mpHistory += token;
            NoteAct(token);
            Duel::Apply(token);
            errors.Check();
            GameModel::Scope other = there.Current();
            there.record.mpHistory += token;
            shown.Receive(token);
            while (there.record.mpTurnIndex < static_cast<int>(there.record.mpHistory.size())) replay.ProcessCommands();
            replay.ProcessCommands();  // the cast of a shown card
            errors.Check();
        }
        inCopy.MustEqual(Now(), "the match went another way than its copy");
        CheckClients();
        CheckShownClient();
        if (std::string problem = BrokenInvariant(numberOfCards); !problem.empty()) throw Failure(problem);
    }

    Snapshot Now() const { return Snapshot(OwnerSideEnum::Player, isDetailed); }

    void CheckClients() {
        errors.Check();
        const Snapshot now = Now();
        GameModel::Scope other = there.Current();
        now.MustEqual(Snapshot(OwnerSideEnum::Enemy, isDetailed), "the clients differ");
    }

    // An ally that falls only because another one did falls later on a screen, but in the same breath without one. So
    // the order of a graveyard may differ there; it is lined up, for the moves that follow.
    static void LineUpGraveyards(const std::array<PlayerModel, 2>& expected) {
        for (OwnerSideEnum side : {OwnerSideEnum::Player, OwnerSideEnum::Enemy}) {
            const CardZone& wanted = expected[static_cast<std::size_t>(side)].graveyard;
            CardZone& found = GameModel::Graveyard(side);
            bool hasSameCards = found.Count() == wanted.Count();
            for (Card card : wanted) hasSameCards &= found.Contains(card);
            if (hasSameCards) found = wanted;
        }
    }

    void CheckShownClient() {
        const Snapshot now = Now();
        GameState::GameStateType phase = GameModel::CurGameState();
        GameModel::Scope other = shown.Current();
        if (!shown.PlayUntil(phase))
            throw Failure(
                fmt::format("the match with a screen hangs in phase {}", GameState::NameOf(GameModel::CurGameState())));
        errors.Check();
        LineUpGraveyards(here.model->players);
        if (Duel::IsOver()) return;  // it stops there, while some cards are still dying
        now.MustEqual(Snapshot(OwnerSideEnum::Player, isDetailed), "the match with a screen differs");
    }

    OwnerSideEnum begins;
    Duel here, there;
    ShownClient shown;
    ReplayController replay;
    RandomPlayer player;
    ErrorWatch& errors;
    bool isDetailed;
    int numberOfCards;
};

// Each match can be played again alone: its seed settles the decks and the moves.
void CheckMatch(const Decks& decks, int seed, bool isDetailed) {
    ErrorWatch errors;
    Player::Random random(static_cast<unsigned>(seed));
    CheckedMatch match(decks.Of(seed, random), seed, random, errors, isDetailed);
    try {
        match.Play();
    } catch (const std::exception& error) {
        throw Failure(fmt::format("{}\n  move: {}\n  history: {}", error.what(), match.lastMove, match.History()));
    }
}

}  // namespace

int CheckCommand(const Options& options) {
    int matches = options.GetInt("matches", 100);
    int firstSeed = options.GetInt("seed", 1);
    Decks decks(options.Get("cards"));
    int failed = 0;
    for (int seed = firstSeed; seed < firstSeed + matches; ++seed) {
        std::string problem;
        for (bool isDetailed : {false, true}) {
            try {
                CheckMatch(decks, seed, isDetailed);
                break;
            } catch (const std::exception& error) {
                problem = error.what();
            }
        }
        if (problem.empty()) continue;
        ++failed;
        fmt::print("seed {}: {}\n", seed, problem);
    }
    std::string notPlayed, notUsed;
    for (int id : decks.Cards()) {
        if (!playedCards.contains(id)) notPlayed += (notPlayed.empty() ? "" : ", ") + OrvantaCard::GetCardName(id);
        if (!usedCards.contains(id) && HasUse(id))
            notUsed += (notUsed.empty() ? "" : ", ") + OrvantaCard::GetCardName(id);
    }
    fmt::print("{} matches checked, {} failed\n", matches, failed);
    if (!notPlayed.empty()) fmt::print("never cast: {}\n", notPlayed);
    if (!notUsed.empty()) fmt::print("ability or weapon never used: {}\n", notUsed);
    return failed ? 1 : 0;
}
