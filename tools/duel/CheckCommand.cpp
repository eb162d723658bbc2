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
#include "match/MatchReplay.h"
#include "match/ReplayController.h"

namespace {

constexpr int LONG_MATCH = 300;  // who heals himself outlasts his deck for ever; from this turn on nobody acts any more
constexpr int MOST_TURNS = 400;  // and the empty decks end the match before this one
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

// A copy to try a move on, which ends with this object.
struct Trial {
    Trial() {
        GameModel::CreateCopy();
        GameModel::Model().isSimulating = false;  // some cards hide from the computer opponent's copies
    }
    ~Trial() { GameModel::CleanupTesting(); }
    Trial(const Trial&) = delete;
    Trial& operator=(const Trial&) = delete;
};

// Three clients: one plays, one replays the history with the sides swapped, one has a screen. In the end the server
// judges the moves.
class CheckedMatch {
public:
    CheckedMatch(const std::array<MatchSetup::Deck, 2>& decks, int id, Player::Random& random, ErrorWatch& errors,
                 bool isDetailed)
        : decks(decks),
          id(id),
          begins(id % 2 == 0 ? OwnerSideEnum::Player : OwnerSideEnum::Enemy),
          here(decks, id, OwnerSideEnum::Player, begins),
          there({decks[1], decks[0]}, id, OwnerSideEnum::Enemy, OppositeOf(begins)),
          shown(decks, id, OwnerSideEnum::Player, begins),
          random(random),
          errors(errors),
          isDetailed(isDetailed),
          numberOfCards(here.model->cards.Count()) {}

    void Play(const std::string& playerName) {
        GameModel::Scope current = here.Current();
        player = Player::Make(playerName, random);
        int movesThisTurn = 0, turn = 0;
        while (!Duel::IsOver()) {
            if (!Duel::WaitsForMove()) {
                PassTime();
                continue;
            }
            if (std::exchange(turn, GameModel::TurnCounter()) != GameModel::TurnCounter()) movesThisTurn = 0;
            if (turn > MOST_TURNS) throw Failure("the match doesn't end");
            if (Duel::IsAtRest() && random() % 4 == 0) ChangeMind();
            Move(++movesThisTurn > MOST_MOVES_A_TURN || turn > LONG_MATCH);
        }
        CheckJudge();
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

    // Begins an act, chooses some of its targets and takes it back. The other two clients do it, this one never hears
    // of it: a trace that it leaves, be it in a script that no hash knows, sets them apart some day.
    void ChangeMind() {
        if (GameModel::CurGameState() != GameState::action) return;
        const Snapshot before = Now();
        std::string tokens;
        {
            const Trial trial;
            RandomPlayer fickle(random);
            tokens = fickle.Next();
            if (tokens == "ET") return;
            lastMove = Duel::InWords(tokens);
            const Card card = CardOf(tokens);
            const bool isCast = GameModel::HandContains(card);
            Duel::Apply(tokens);
            errors.Check();
            // An ally or item that is being cast enters play even so.
            if (GameModel::CurGameState() != GameState::target || !MoveSteps::MayCancel() ||
                (isCast && (card->IsAlly() || card->IsItem())))
                return;
            while (GameModel::Data().TargetsNeeded > 1 && random() % 4 != 0) {
                const CardList choices = GameModel::GetTargetChoices();
                if (choices.IsEmpty()) break;
                const Card target = choices[static_cast<int>(random() % static_cast<unsigned>(choices.Count()))];
                tokens += "T" + std::to_string(target.Guid());
                lastMove += ", " + target->GetCardName();
                MoveSteps::SetTarget(target);
            }
            MoveSteps::CancelTargeting();
            errors.Check();
            before.MustEqual(Now(), "what was taken back has left a trace");
        }
        tokens += "T-";
        shown.Receive(tokens);
        Replay(there, tokens);
        CheckClients();
    }

    // A whole move, with its targets and second parts: on a copy first, then on both clients.
    void Move(bool mustEndTurn) {
        const Snapshot before = Now();
        const CardList hand = GameModel::Hand();
        const int resources = GameModel::AvailableMana();
        std::vector<std::string> tokens;
        bool hasComeBack = false;
        lastMove.clear();
        const Snapshot inCopy = [&] {
            const Trial trial;
            do {
                tokens.push_back(mustEndTurn && GameModel::CurGameState() == GameState::action ? "ET" : player->Next());
                lastMove += tokens.back() + " " + Duel::InWords(tokens.back()) + "; ";
                Duel::Apply(tokens.back());
                errors.Check();
            } while (!Duel::IsAtRest() && !Duel::IsOver());
            hasComeBack = GameModel::AvailableMana() == resources && IsBackIn(hand, tokens.front());
            return Now();
        }();
        if (hasComeBack && GameModel::GetSummoningCost(CardOf(tokens.front())) > 0)
            before.MustEqual(inCopy, "a card is back with what it cost, but not all else");
        before.MustEqual(Now(), "a copy changed the match");

        // Rather amid a choice than between two moves.
        const bool runsOutOfTime =
            GameModel::CurSide() == OwnerSideEnum::Player && random() % (tokens.size() > 1 ? 20 : 100) == 0;
        if (runsOutOfTime) tokens.resize(random() % (tokens.size() + 1));
        for (const std::string& token : tokens) {
            here.record.mpHistory += token;
            NoteAct(token);
            Duel::Apply(token);
            errors.Check();
            shown.Receive(token);
            Replay(there, token);
        }
        if (runsOutOfTime)
            RunOutOfTime();
        else
            inCopy.MustEqual(Now(), "the match went another way than its copy");
        CheckClients();
        // Mostly it moves on without waiting for its cards to come to rest, as players do.
        if (Duel::IsOver() || (Duel::WaitsForMove() && random() % 4 == 0)) CheckShownClient();
        if (std::string problem = BrokenInvariant(numberOfCards); !problem.empty()) throw Failure(problem);
    }

    // The card that the move has cast from this hand lies there again.
    static bool IsBackIn(const CardList& hand, const std::string& move) {
        return move[0] == 'C' && hand.Contains(CardOf(move)) && GameModel::HandContains(CardOf(move));
    }
    static Card CardOf(const std::string& move) { return GameModel::GetCardFromGuid(std::stoi(move.substr(1))); }

    void Replay(Duel& client, const std::string& tokens) {
        GameModel::Scope other = client.Current();
        MatchRecord& record = client.record;
        record.mpTurnIndex = static_cast<int>(record.mpHistory.size());
        record.mpHistory += tokens;
        while (record.mpTurnIndex < static_cast<int>(record.mpHistory.size())) replay.ProcessCommands();
        replay.ProcessCommands();  // the cast of a shown card
        errors.Check();
    }

    void RunOutOfTime() {
        std::string tokens;
        {
            GameModel::Scope other = shown.Current();
            tokens = shown.RunOutOfTime(static_cast<int>(random() % 40));
            errors.Check();
        }
        lastMove += "time runs out: " + tokens;
        Replay(here, tokens);
        Replay(there, tokens);
    }

    Snapshot Now() const { return Snapshot(OwnerSideEnum::Player, isDetailed); }

    void CheckClients() {
        errors.Check();
        const Snapshot now = Now();
        GameModel::Scope other = there.Current();
        now.MustEqual(Snapshot(OwnerSideEnum::Enemy, isDetailed), "the clients differ");
    }

    void CheckShownClient() {
        const Snapshot now = Now();
        GameState::GameStateType phase = GameModel::CurGameState();
        GameModel::Scope other = shown.Current();
        if (!shown.PlayUntil(phase))
            throw Failure(fmt::format("the match with a screen hangs in phase {}, before {}",
                                      GameState::NameOf(GameModel::CurGameState()), shown.NextMoves()));
        errors.Check();
        if (Duel::IsOver()) return;  // it stops there, while some cards are still dying
        now.MustEqual(Snapshot(OwnerSideEnum::Player, isDetailed), "the match with a screen differs");
    }

    void CheckJudge() const {
        const MatchReplay judged(id, decks, History());
        if (judged.wrongSide >= 0)
            throw Failure(fmt::format("the server takes an honest player for a cheat, for {}",
                                      History().substr(static_cast<std::size_t>(
                                          judged.lastMoves.at(static_cast<std::size_t>(judged.wrongSide))))));
        const GameState::GameStateType end = GameModel::CurGameState();
        const int winner = end == GameState::victory ? 0 : end == GameState::defeat ? 1 : -1;
        if (!judged.isOver || judged.winner != winner || judged.turns != GameModel::TurnCounter())
            throw Failure(fmt::format("the server finds another end: winner {} after {} turns, not {} after {}",
                                      judged.winner, judged.turns, winner, GameModel::TurnCounter()));
    }

    const std::array<MatchSetup::Deck, 2>& decks;
    const int id;
    OwnerSideEnum begins;
    Duel here, there;
    ShownClient shown;
    ReplayController replay;
    std::unique_ptr<Player> player;
    Player::Random& random;
    ErrorWatch& errors;
    bool isDetailed;
    int numberOfCards;
};

// Each match can be played again alone: its seed settles the decks and the moves.
void CheckMatch(const Decks& decks, const std::string& player, int seed, bool isDetailed) {
    ErrorWatch errors;
    Player::Random random(static_cast<unsigned>(seed));
    const auto drawn = decks.Of(seed, random);
    CheckedMatch match(drawn, seed, random, errors, isDetailed);
    try {
        match.Play(player);
    } catch (const std::exception& error) {
        throw Failure(fmt::format("{}\n  move: {}\n  history: {}", error.what(), match.lastMove, match.History()));
    }
}

}  // namespace

int CheckCommand(const Options& options) {
    int matches = options.GetInt("matches", 100);
    int firstSeed = options.GetInt("seed", 1);
    Decks decks(options.Get("cards"), options.Has("few"));
    int failed = 0;
    for (int seed = firstSeed; seed < firstSeed + matches; ++seed) {
        std::string problem;
        for (bool isDetailed : {false, true}) {
            try {
                CheckMatch(decks, options.Get("p1", "random"), seed, isDetailed);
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
