/*
 * Times the computer opponent's search in processor time and condenses its decisions into one
 * number. BenchComputer runs three stages: one fixed board searched again and again, positions met
 * in greedy matches, and whole matches of beam against beam. The last two feed the same hash in
 * turn, so their order and that of the sorted deck files are part of the printed value. Searches
 * leave their durations in a Times, which reports on them at the end of a stage.
 */
#include <fmt/format.h>

#include <algorithm>
#include <ctime>
#include <numeric>

#include "Commands.h"
#include "ComputerPlayer.h"
#include "Decks.h"
#include "Duel.h"
#include "cardmodel/SpecificCard.h"
#include "engine/base/Clock.h"
#include "match/ai/TimingBoard.h"

namespace {

// Of this program's own work, whatever else the machine does.
double Now() { return static_cast<double>(std::clock()) / CLOCKS_PER_SEC; }

// Print needs at least one sample, as it reads the middle and the last one unchecked. It also
// sorts the samples in place, so their order in time is lost afterwards.
struct Times {
    std::vector<double> seconds;
    void Print(const char* what) {
        std::ranges::sort(seconds);
        // Of 101 samples this takes index 50, the true middle; of 4 it takes the third, the upper
        // of the two middle ones.
        fmt::print("{}: median {:.2f} ms, longest {:.2f} ms\n", what, seconds[seconds.size() / 2] * 1e3,
                   seconds.back() * 1e3);
    }
};

// The whole search at once.
std::optional<AIMove> Search(AIController& controller, Times& decisions) {
    MoveData best;
    // Must outlive the coroutine's whole run below. SearchInSlices has no such object, and that is
    // what sets the two apart.
    engine::HeldClock noSlices;
    controller.ResetTimeout();
    double start = Now();
    CoroutineManager::RunUntilComplete(CoroutineManager::Start(controller.GetBestMove(&best)));
    decisions.seconds.push_back(Now() - start);
    return best.value;
}

// The same as the game does it, frame by frame.
void SearchInSlices(AIController& controller, Times& slices) {
    MoveData best;
    controller.ResetTimeout();
    double start = Now();
    auto search = CoroutineManager::Start(controller.GetBestMove(&best));
    // Start already does a first piece of work, so its time is pushed before the loop; after that
    // each Update adds one sample. A search that ends within Start gives one sample, one that
    // needs three updates gives four.
    for (slices.seconds.push_back(Now() - start); !search->isFinished; slices.seconds.push_back(Now() - start)) {
        start = Now();
        CoroutineManager::Update();
    }
}

void BenchTimingBoard() {
    GameModel model;
    GameModel::Scope current(model);
    AIController controller;
    TimingBoard::SetUp();
    Times decisions;
    for (int i = 0; i < 101; ++i) Search(controller, decisions);
    decisions.Print("beam decision on the timing board");
}

// FNV-1a in 64 bits, where overflow simply wraps around. The order of the texts counts, but not
// where one ends and the next begins: "ab" and "c" give the same as "abc".
struct Fnv {
    std::uint64_t hash = 14695981039346656037u;
    void Add(std::string_view text) {
        // Without the cast, a byte above 127 would be negative where char is signed, and its sign
        // would flip the upper bits of the hash as well.
        for (char c : text) hash = (hash ^ static_cast<unsigned char>(c)) * 1099511628211u;
    }
};

// The beam search is asked in greedy matches with every starter deck, at the start of every other turn. Its answer
// isn't followed, so the positions stay the same whatever it decides.
void BenchPositions(const std::vector<std::string>& decks, Fnv& decided) {
    Times decisions, slices;
    std::int64_t copies = 0;
    for (std::size_t i = 0; i < decks.size(); ++i) {
        // Each deck meets the next one and the last meets the first: with three decks 0-1, 1-2,
        // 2-0. A single deck meets itself.
        MatchSetup::Deck deck = Decks::Read(decks[i]), other = Decks::Read(decks[(i + 1) % decks.size()]);
        Player::Random random(static_cast<unsigned>(i));
        // The hero stands first in a deck and must stay there. The seed is the deck's index, so
        // the positions repeat from run to run; another standard library may shuffle differently
        // and so change the hash.
        for (auto* shuffled : {&deck, &other}) std::shuffle(shuffled->begin() + 1, shuffled->end(), random);
        Duel duel({deck, other}, 1 + static_cast<int>(i), OwnerSideEnum::Player, OwnerSideEnum::Player);
        GameModel::Scope current = duel.Current();
        ComputerPlayer greedy(AIConfig::Greedy());
        AIController beam;
        int askedTurn = 0;
        while (!Duel::IsOver()) {
            if (!Duel::WaitsForMove()) {
                Duel::PassTime();
                continue;
            }
            // A turn asks for several moves, but only the first one in the action state gets here,
            // since askedTurn is set at once. Starting from 0, the first search comes on turn 2 at
            // the earliest; one on turn 5 is followed by one on turn 7 or later.
            if (GameModel::CurGameState() == GameState::action && GameModel::TurnCounter() >= askedTurn + 2) {
                askedTurn = GameModel::TurnCounter();
                std::int64_t copiesBefore = GameModel::CopiesMade();
                std::optional<AIMove> move = Search(beam, decisions);
                // Only the copies made by the unsliced search count, because the rate below
                // divides them by the time of those searches alone.
                copies += GameModel::CopiesMade() - copiesBefore;
                decided.Add(move ? move->ToString() : "");
                // Taken before SearchInSlices runs another search on the same controller.
                decided.Add(beam.LastSearch());
                SearchInSlices(beam, slices);
            }
            Duel::Apply(greedy.Next());
        }
    }
    double seconds = std::accumulate(decisions.seconds.begin(), decisions.seconds.end(), 0.0);
    decisions.Print(fmt::format("beam decision in {} positions", decisions.seconds.size()).c_str());
    slices.Print("uninterrupted work of a search");
    fmt::print("trials: {:.0f} per second\n", static_cast<double>(copies) / seconds);
}

void BenchMatches(const std::vector<std::string>& decks, Fnv& decided) {
    double start = Now();
    for (const std::string& file : decks) {
        MatchSetup::Deck deck = Decks::Read(file);
        // Both sides hold the same unshuffled deck under the same match id, so that the history
        // added to the hash can be compared between runs.
        Duel duel({deck, deck}, 1, OwnerSideEnum::Player, OwnerSideEnum::Player);
        GameModel::Scope current = duel.Current();
        ComputerPlayer first(AIConfig::Beam()), second(AIConfig::Beam());
        duel.Play(first, second);
        decided.Add(duel.record.mpHistory);
    }
    fmt::print("beam against beam: {:.1f} matches per second\n", static_cast<double>(decks.size()) / (Now() - start));
}

}  // namespace

void BenchComputer(const std::string& folder) {
    std::vector<std::string> decks = Decks::FilesIn(folder);
    BenchTimingBoard();
    Fnv decided;
    BenchPositions(decks, decided);
    BenchMatches(decks, decided);
    // A change that only makes the search faster leaves this alone.
    fmt::print("decisions: {:016x}\n", decided.hash);
}
