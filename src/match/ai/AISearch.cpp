/*
 * Chooses the next move by playing candidates out on copies of the match and scoring what comes of
 * them. GetBestMove hands over to the beam or the greedy search, as Config.Search says, and a
 * result without a value means that no move is worth making. The beam search keeps the match
 * behind each plan in the slots of reached and builds the longer plans' matches in next. The
 * greedy search calls itself through PlayRestOfTurn and SimulateResponse, with a smaller depth
 * each time. Both give the frame back when sliceStart is too long ago, and both measure their
 * total time from startTime.
 */
#include <fmt/format.h>
#include <fmt/ranges.h>

#include <algorithm>
#include <limits>
#include <set>

#include "cardmodel/ScriptClass.h"
#include "cardmodel/SpecificCard.h"
#include "engine/base/Clock.h"
#include "engine/base/Log.h"
#include "match/ai/AIController.h"
#include "match/ai/AIEvaluation.h"
#include "match/ai/SimulationCopy.h"

// Beam search: from the best few plans of each length, every playable card is tried with every target. A plan is worth
// what the other side's answer leaves of it. Only the first move of the best plan is played; then the search starts
// afresh. The answers are played by the greedy search, which looks one move ahead.
//
// Only the outermost loops are routines. They work under GameModel::Scope and leave it before they give a frame back.

namespace {

constexpr double SECONDS_PER_SLICE = 0.004;  // the last step of a slice may take as long again

// Adds models on demand and doesn't remove them, so later searches use the same ones again. Since
// the vector holds pointers, a reference to a model stays valid when the vector grows.
GameModel& Slot(std::vector<std::unique_ptr<GameModel>>& models, std::size_t i) {
    while (models.size() <= i) models.push_back(std::make_unique<GameModel>());
    return *models[i];
}

CardList PlayableCards() {
    GameModel::GetActionReadyCards();
    return GameModel::Data().HighlightedCards;
}

// An error of a card ends the trial and nothing else.
template <class Steps>
bool Tried(Steps steps) {
    // A SimulationCopy made inside steps is destroyed while the error unwinds, so the earlier
    // match is current again by the time the handler runs.
    try {
        return steps();
    } catch (const std::exception& error) {
        engine::Log::Error("AI: a move could not be tried: {}", error.what());
        return false;
    }
}

const char* WhereIs(Card card) {
    if (GameModel::Allies().Contains(card)) return "ally";
    if (GameModel::Items().Contains(card)) return "item";
    if (GameModel::EnemyItems().Contains(card)) return "opposing item";
    if (GameModel::GetActiveLocation() == card) return "location";
    return card->AttachedTo ? "attached" : "elsewhere";
}

void ReportEndlessTurn(const char* what, const AIMove& move) {
    Card card = move.Card();
    std::string text =
        fmt::format("AI ERROR: {} did not end, it keeps using {}: {}, {} {}/{} script {} noAbilities {}", what,
                    card->CardName, move.ToString(), WhereIs(card), static_cast<int>(card->CardType),
                    static_cast<int>(card->CardSubType), card->Script().scriptClass->name, card->HasNoAbilities);
    if (move.Kind == MoveKind::Attack)
        text += fmt::format(", attacker exhausted {} can attack {}", move.Attacker()->IsEffectivelyExhausted(),
                            move.Attacker()->CanAttack());
    engine::Log::Error("{}, state {} side {}", text, GameState::NameOf(GameModel::CurGameState()),
                       static_cast<int>(GameModel::CurSide()));
}

}  // namespace

// Plans with the same moves in another order get the same key, because the moves are sorted as
// text. Casting card 12 without targets and attacking with 7 on 30 gives "4:12: 6:7:30" whichever
// came first.
std::string AIController::TurnPlan::Key() const {
    std::vector<std::string> moves;
    for (const AIMove& move : Moves)
        moves.push_back(
            fmt::format("{}:{}:{}", static_cast<int>(move.Kind), move.CardGuid, fmt::join(move.Targets, ",")));
    std::ranges::sort(moves);
    return fmt::format("{}", fmt::join(moves, " "));
}

float AIController::RelativeScore() const { return AIEvaluation::Score(Config.Weights); }

bool AIController::IsSliceUsedUp() const { return engine::Clock::RealTime() - sliceStart >= SECONDS_PER_SLICE; }

// Copies are counted from the start of the beam search, but time from startTime, which the
// searches here only read.
bool AIController::OutOfWork() const {
    return GameModel::CopiesMade() - searchCopiesStart >= Config.MaxCopiesPerMove ||
           engine::Clock::RealTime() - startTime > MAX_AI_TIME;
}

Routine AIController::GetBestMove(MoveData* best) {
    return Config.Search == AISearch::Beam ? GetBestTurn(best) : GetBestGreedyMove(best);
}

Routine AIController::GetBestCard(IntData* bestCard) {
    MoveData best;
    co_yield GetBestMove(&best);
    // The index refers to the playable cards of the current match, worked out anew here; -1 stands
    // for no move.
    bestCard->value = best.value ? PlayableCards().IndexOf(best.value->Card()) : -1;
}

// --- beam search -----------------------------------------------------------------------------------------------------

Routine AIController::GetBestTurn(MoveData* best) {
    searchTurnsScored = searchMovesTried = 0;
    searchCopiesStart = GameModel::CopiesMade();
    float bestScore = std::numeric_limits<float>::lowest();
    TurnPlan bestPlan;
    bool hasStoppedEarly = false;
    int steps = 0;
    // The search starts from one plan without moves. From here on reached[i] is the match that
    // frontier[i] leads to, and each step must keep the two in line.
    std::vector<TurnPlan> frontier(1);
    Slot(reached, 0) = GameModel::Model();
    // The last step only scores. With MaxTurnMoves at 3, plans of 0 to 3 moves are scored; the
    // step that scores those of 3 makes no children, so the frontier comes out empty and the loop
    // ends.
    for (; !frontier.empty(); ++steps) {
        std::vector<TurnPlan> children;
        for (std::size_t i = 0; i < frontier.size(); ++i) {
            if (IsSliceUsedUp()) {
                co_yield NextFrame;
                sliceStart = engine::Clock::RealTime();
            }
            CardList cards;
            {
                GameModel::Scope afterPlan(*reached[i]);
                float score = ScoreFinishedTurn(frontier[i]);
                // A tie keeps the earlier plan, which is never the longer one, since plans are
                // scored in order of length.
                if (score > bestScore) bestPlan = frontier[i], bestScore = score;
                // Tested after scoring, so each plan of the frontier gets a score even when the
                // work has run out. Children made earlier in this step are still scored in the
                // next one.
                if (OutOfWork()) {
                    hasStoppedEarly = true;
                    continue;
                }
                if (steps == Config.MaxTurnMoves) continue;
                // The playable cards are worked out on a copy, so that whatever this marks doesn't
                // end up in reached[i], from which the trials and the next step's matches are
                // made.
                SimulationCopy copy;
                cards = PlayableCards();
            }
            for (Card card : cards) {
                if (IsSliceUsedUp()) {
                    co_yield NextFrame;
                    sliceStart = engine::Clock::RealTime();
                }
                GameModel::Scope afterPlan(*reached[i]);
                std::optional<AIMove> move = MoveGenerator::MoveFor(card);
                if (!move) continue;
                // One card can add several children, one for each set of targets that worked.
                // Those from first onwards came from this card and are given the index of their
                // parent's match.
                std::size_t first = children.size();
                std::vector<int> picked;
                int found = 0;
                TryMove(frontier[i], *move, card->AI_ActionScore(), picked, children, found);
                for (std::size_t child = first; child < children.size(); ++child) children[child].base = i;
            }
        }
        frontier = BestPlans(std::move(children));
        for (std::size_t i = 0; i < frontier.size(); ++i) {
            // Children hold only their moves, so the match of each plan that was kept is made
            // again from its parent's match and its last move. Several plans may share a parent,
            // so reached must stay untouched until all are done; only then are the two swapped.
            Slot(next, i) = *reached[frontier[i].base];
            GameModel::Scope onCopy(*next[i]);
            const std::vector<int>& targets = frontier[i].Moves.back().Targets;
            AIMove again = frontier[i].Moves.back().WithoutTargets();
            // PickTargets adds each answer to again.Targets after asking for it, so the size of
            // that list is the index of the next recorded answer.
            MoveExecutor::Apply(again, *this, [&] { return targets.at(again.Targets.size()); });
        }
        std::swap(reached, next);
    }
    lastSearch = fmt::format("{} steps, {} turns scored with a reply, {} moves tried, best {} moves long{}", steps,
                             searchTurnsScored, searchMovesTried, bestPlan.Moves.size(),
                             hasStoppedEarly ? ", stopped at the work limit" : "");
    // When the plan without moves scored best, no value is left, which means passing.
    best->value.reset();
    if (!bestPlan.Moves.empty()) best->value = bestPlan.Moves.front();
}

// On the match that the plan leads to.
float AIController::ScoreFinishedTurn(const TurnPlan& plan) {
    ++searchTurnsScored;
    // If the reply throws, this value stays. It can't beat bestScore, which starts at the same
    // number.
    float score = std::numeric_limits<float>::lowest();
    Tried([&] {
        SimulationCopy copy;
        SimulateResponse(0);
        score = RelativeScore() + plan.ActionScore;
        return true;
    });
    // Only the plan without moves pays for passing. Idleness is read after the copy is gone, so it
    // judges the position before the reply. With nothing done this turn but something done last
    // turn, this takes off 2 and 10, or 12 in all.
    if (plan.Moves.empty()) score = score - 2 + Idleness();
    return score;
}

// Against passing turn after turn when something could be done.
float AIController::Idleness() const {
    // The penalties add up. With nothing done this turn, something done last turn, 8 resources, 6
    // cards in hand and cards left in the deck, the result is -310.
    if (didSomethingThisTurn) return 0;
    float score = -10;
    if (!didSomethingLastTurn) score -= 1000000;
    if (GameModel::Resources().Count() > 7 && GameModel::Hand().Count() > 5) score -= 300;
    if (GameModel::Deck().IsEmpty()) score -= 90000;
    return score;
}

void AIController::TryMove(const TurnPlan& plan, const AIMove& move, float actionScore, std::vector<int>& picked,
                           std::vector<TurnPlan>& children, int& found) {
    // Only trials that were played to their end count towards this limit, not those that stopped
    // to ask for a target.
    if (found >= Config.MaxMovesPerCard) return;
    ++searchMovesTried;
    std::vector<int> options;
    // Plays the move with the answers in picked. When the match asks for one more, the choices are
    // noted while the trial's match is still current, and the trial is given up as undecided. The
    // loop below then starts again from the unchanged match, once for each choice. A card with two
    // targets thus takes a first trial with no answers, then one answer, then two.
    Tried([&] {
        SimulationCopy copy;
        AIMove trial = move.WithoutTargets();
        auto answer = [&] {
            if (trial.Targets.size() < picked.size()) return picked[trial.Targets.size()];
            options = TargetChoices();
            return AIMove::Undecided;
        };
        if (!MoveExecutor::Apply(trial, *this, answer)) return false;
        TurnPlan& child = children.emplace_back(plan);
        child.Moves.push_back(std::move(trial));
        child.ActionScore += actionScore;
        // Scored right after the move, without the other side's reply; ScoreFinishedTurn adds the
        // reply for the plans that BestPlans keeps.
        child.Score = RelativeScore();
        ++found;
        return true;
    });
    // Empty unless the trial stopped undecided, so a finished move isn't tried again.
    for (int option : options) {
        picked.push_back(option);
        TryMove(plan, move, actionScore, picked, children, found);
        picked.pop_back();
    }
}

// The card's own pick comes first for an ability, so it survives the cut. With TargetOptions at 3,
// a pick of 40 and choices 38, 40, 41 and 42, the answers are 40, 38 and 41.
std::vector<int> AIController::TargetChoices() {
    std::vector<int> answers;
    bool isAttacking = GameModel::Data().IsAttacking;
    if (!isAttacking) answers.push_back(PickAbilityTarget(GameModel::Data().Attacker));
    for (Card card : GameModel::GetTargetChoices())
        if (std::ranges::find(answers, card.Guid()) == answers.end()) answers.push_back(card.Guid());
    // Only an attack can get here with no answers. Apply then returns false, and the attack makes
    // no child.
    if (answers.empty()) answers.push_back(AIMove::NoTarget);
    if (answers.size() > static_cast<std::size_t>(Config.TargetOptions))
        answers.resize(static_cast<std::size_t>(Config.TargetOptions));
    return answers;
}

// Repeated plans are dropped before they take a place. With BeamWidth at 2 and ranks 9, 9 and 7,
// where the first two share a key, the plans ranked 9 and 7 stay. The stable sort leaves equal
// ranks in the order they were found.
std::vector<AIController::TurnPlan> AIController::BestPlans(std::vector<TurnPlan> plans) const {
    std::ranges::stable_sort(plans, std::greater(), &TurnPlan::Rank);
    std::vector<TurnPlan> best;
    std::set<std::string> taken;
    for (TurnPlan& plan : plans) {
        if (static_cast<int>(best.size()) == Config.BeamWidth) break;
        if (taken.insert(plan.Key()).second) best.push_back(std::move(plan));
    }
    return best;
}

// --- greedy search ---------------------------------------------------------------------------------------------------

struct AIController::GreedyChoice {
    std::optional<AIMove> move;
    float score = -999999;
};

// What ending the turn now is worth.
float AIController::ScoreDoingNothing(int depth) {
    // At depth 0 there is no reply, just the position as it stands less 2.
    if (depth <= 0) return RelativeScore() - 2;
    SimulationCopy copy;
    // Read before the reply, since ending the turn changes what it looks at.
    float idleness = Idleness();
    SimulateResponse(depth - 1);
    return RelativeScore() + idleness;
}

void AIController::TryGreedily(Card card, int depth, GreedyChoice& best) {
    Tried([&] {
        SimulationCopy copy;
        // Taken before the move is made, and added to the score of the position that follows.
        float score = card->AI_ActionScore();
        std::optional<AIMove> move = MoveGenerator::MoveFor(card);
        if (!move || !MoveExecutor::Apply(*move, *this, [this] { return PickTarget(); })) return false;
        // At depth 0 the position is scored right after the move. Otherwise this side finishes its
        // turn and the other side replies, both planned one level shallower.
        if (depth > 0) {
            PlayRestOfTurn(depth - 1, "Simulated turn");
            SimulateResponse(depth - 1);
        }
        score += RelativeScore();
        if (score > best.score) best = {std::move(move), score};
        return true;
    });
}

bool AIController::HasTimedOut() const {
    if (engine::Clock::RealTime() - startTime <= MAX_AI_TIME) return false;
    engine::Log::Warning("*** AI timeout!");
    return true;
}

Routine AIController::GetBestGreedyMove(MoveData* best) {
    best->value.reset();
    if (HasTimedOut()) co_return;
    // The search works from its own copy, which stays in its slot while frames pass.
    GameModel& start = Slot(reached, 0) = GameModel::Model();
    GreedyChoice choice;
    CardList cards;
    float doingNothing = 0;
    {
        GameModel::Scope onCopy(start);
        doingNothing = ScoreDoingNothing(Config.Depth);
        cards = PlayableCards();
    }
    for (Card card : cards) {
        if (IsSliceUsedUp()) {
            co_yield NextFrame;
            sliceStart = engine::Clock::RealTime();
        }
        GameModel::Scope onCopy(start);
        TryGreedily(card, Config.Depth, choice);
    }
    // A move is played even if it scores up to 2 less than passing. At depth 0 passing has already
    // lost 2, so in a position worth 10 a move needs only 6. If no card could be tried, the choice
    // is empty and no move is returned.
    if (doingNothing <= choice.score + 2) best->value = std::move(choice.move);
}

// The same choice made in one go, for use inside simulations, where a copy is current and no frame
// may be given back.
std::optional<AIMove> AIController::GetBestMove(int depth) {
    if (HasTimedOut()) return std::nullopt;
    float doingNothing = ScoreDoingNothing(depth);
    GreedyChoice choice;
    CardList cards = PlayableCards();
    SimulationCopy start;
    for (Card card : cards) TryGreedily(card, depth, choice);
    return doingNothing <= choice.score + 2 ? choice.move : std::nullopt;
}

// Changes the current match, so the caller must hold a copy.
void AIController::PlayRestOfTurn(int depth, const char* what) {
    for (int moves = 0;; ++moves) {
        std::optional<AIMove> move = GetBestMove(depth);
        if (!move) return;
        // Checked after a further move was found, so a turn that stops by itself after exactly
        // this many moves isn't reported.
        if (moves == MAX_SIMULATED_CARDS) {
            ReportEndlessTurn(what, *move);
            return;
        }
        // The move was only tried on a copy. Here it is made for real on the current match, and
        // its targets are picked afresh.
        AIMove again = move->WithoutTargets();
        if (!MoveExecutor::Apply(again, *this, [this] { return PickTarget(); })) return;
    }
}

// The first EndTurn hands over to the other side and the second hands back. Both change the
// current match, so callers make a copy first. A depth of 0 lets the other side choose each move
// by the position right after it.
void AIController::SimulateResponse(int depth) {
    GameModel::EndTurn();
    PlayRestOfTurn(depth, "Simulated response");
    GameModel::EndTurn();
}
