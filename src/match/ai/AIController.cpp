/*
 * Plays the computer's side by writing decisions into the match's history, which the replay base
 * class then carries out. Each frame Update lets the replay go on, and once nothing is left to
 * play and no pause is running, Decide acts on the current phase. Actions are searched for in a
 * coroutine, while the other phases are answered at once. The chosen move is kept as the live
 * move, so that the targets and parts the match asks for later are answered, or checked, against
 * what was simulated. Differences are counted and logged, and play goes on.
 */
#include "match/ai/AIController.h"

#include <algorithm>

#include "cardmodel/ScriptClass.h"
#include "cardmodel/SpecificCard.h"
#include "engine/base/Clock.h"
#include "engine/base/Files.h"
#include "engine/base/Log.h"
#include "engine/base/Random.h"
#include "match/MatchLog.h"

namespace {

constexpr int FULL_HAND = 7;
constexpr int BEGINNERS_LEVEL = 3;  // up to it the opponent gives cards up at random

// For who works on the opponent: what it sees and decides in the match on the screen.
template <class... Args>
void AILog(fmt::format_string<Args...> text, Args&&... args) {
    if (GameModel::Game() && engine::Files::RunsFromSources()) LogMatch(text, std::forward<Args>(args)...);
}

// Replaces the choice only when there is one: if the rule chose to give up nothing, a low level
// doesn't change that. A chosen card also means that the hand isn't empty.
Card CardToGiveUp(Card card) {
    const CardList& hand = GameModel::Hand();
    if (card && GameModel::Record().level <= BEGINNERS_LEVEL) return hand[engine::Random::Range(0, hand.Count())];
    return card;
}

}  // namespace

AIController::AIController() {
    ResetTimeout();
    MatchRecord& match = GameModel::Record();
    match.mpName1 = match.playerName.empty() ? "Player" : match.playerName;
    match.mpName2 = "AI Opponent";
}

// The routine works on this object's members, so it must not resume once they are gone.
AIController::~AIController() { CoroutineManager::StopTree(actionCoroutine); }

void AIController::ResetTimeout() { startTime = sliceStart = engine::Clock::RealTime(); }

// Takes the longer of the two waits, so a short pause can't cut a longer one. It also replaces the
// small negative rest that Update may leave in aiDelay.
void AIController::PauseAI(float seconds) { aiDelay = std::max(aiDelay, seconds); }

void AIController::Update(float deltaTime) {
    ReplayController::Update(deltaTime);
    if (!MayDecide()) return;
    // The delay runs only in frames in which a decision would be allowed. With 0.25 left and
    // frames of 0.1, two frames return here and the third decides.
    if (aiDelay > 0 && (aiDelay -= deltaTime) > 0) return;
    Decide();
}

// Everything that was decided has been played, and the screen is at rest.
bool AIController::MayDecide() const {
    // A move that was recorded but not yet played keeps the index behind the history's size, which
    // prevents a second decision on an outdated position. The conditions on the screen apply only
    // when the match has one.
    const MatchRecord& match = GameModel::Record();
    if (match.mpTurnIndex != static_cast<int>(match.mpHistory.size()) || pauseDelay > 0 || IsBusy()) return false;
    if (MatchScreen* screen = GameModel::Game())
        if (screen->blockedInput || screen->blockedInputCountdown > 0 || screen->waitForInput || screen->ClickedCard())
            return false;
    return !GameModel::Data().EndingTurn && !GameModel::HasDelayedEffects();
}

void AIController::Decide() {
    switch (GameModel::CurGameState()) {
        case GameState::mulligan:
            DoMulligan();
            break;
        case GameState::sacrifice:
            DoSacrifice();
            break;
        case GameState::action:
            // The search spans several frames and Decide is called again meanwhile, so a second
            // routine must not be started beside the first.
            if (!IsThinking()) actionCoroutine = CoroutineManager::Start(DoAction());
            break;
        case GameState::target:
            ChooseTarget();
            break;
        default:
            break;
    }
}

void AIController::DoMulligan() {
    AILog("AI: skip mulligan");
    MoveExecutor::Record({MoveKind::SkipMulligan, AIMove::NoCard});
    PauseAI(AI_PAUSE_TIME);
}

// --- sacrifice -------------------------------------------------------------------------------------------------------

void AIController::DoSacrifice() {
    // A new turn starts here. didSomethingLastTurn still speaks of the turn before, because it is
    // changed only in the action phase.
    didSomethingThisTurn = false;
    bool isHandFullAndIdle = !didSomethingLastTurn && GameModel::Hand().Count() == FULL_HAND;
    Card card =
        CardToGiveUp(Config.Sacrifice == AIConfig::SacrificePlayers ? ChooseSacrificeLikePlayers(isHandFullAndIdle)
                                                                    : ChooseSacrificeClassic());
    MoveExecutor::Record({card ? MoveKind::Sacrifice : MoveKind::SkipSacrifice, card});
    PauseAI(AI_PAUSE_TIME);
}

// The numbers were fitted to what players give up.
Card AIController::ChooseSacrificeLikePlayers(bool isHandFullAndIdle) const {
    const CardList& hand = GameModel::Hand();
    int resources = GameModel::Resources().Count();
    if (hand.IsEmpty()) return Card();
    // Three separate reasons to give a card up: up to 9 resources with at least 4 cards, a full
    // hand with fewer than 12 resources, or a full hand after a turn without a move. With 10
    // resources and 5 cards, none holds and the hand is kept.
    bool isGrowing = resources <= 9 && hand.Count() >= 4;
    bool isCrowded = hand.Count() == FULL_HAND && resources < 12;
    if (!isGrowing && !isCrowded && !isHandFullAndIdle) return Card();

    int lowestCost = 999, allies = 0;
    for (Card card : hand) {
        lowestCost = std::min(lowestCost, GameModel::GetSummoningCost(card));
        allies += card->IsAlly();
    }
    Card best;
    float bestScore = 0;
    for (Card card : hand) {
        float score = SacrificeScore(card, GameModel::GetSummoningCost(card), resources, lowestCost, allies);
        // The first card is taken whatever its score, since scores can be negative. On a tie the
        // earlier card in the hand stays.
        if (!best || score > bestScore) best = card, bestScore = score;
    }
    return best;
}

// A higher score means rather give it up. Take 3 resources, two castable allies without
// duplicates, a lowest cost of 2 and a turn before 14. The ally for 2 gets 0.28 + 0.54 - 0.26 +
// 0.18 + 0.11 = 0.85, and one for 6 gets 1.02 - 0.78 + 0.11 = 0.35, so the cheap one goes first.
float AIController::SacrificeScore(Card card, int cost, int resources, int lowestCost, int alliesInHand) {
    float score = card->CanCast() ? 0 : 1.12f;
    if (resources >= cost) score += 0.28f;
    if (resources + 1 >= cost) score += 0.54f;
    if (cost == resources + 2) score += 0.3f;
    score += 0.51f * static_cast<float>(std::max(0, cost - resources - 1)) + -0.13f * static_cast<float>(cost);
    if (GameModel::TurnCounter() >= 14) score -= 0.2f * static_cast<float>(cost);
    if (cost == lowestCost) score += 0.18f;
    // One copy is enough for the bonus; further copies add nothing.
    for (Card other : GameModel::Hand())
        if (other != card && other->CardNumber == card->CardNumber) {
            score += 0.5f;
            break;
        }
    if (card->IsAlly()) score += alliesInHand == 1 ? 0.25f : 0.11f;
    if (card->IsAbility()) score += -0.26f;
    if (card->IsItem()) score += 0.12f * static_cast<float>(GameModel::Items(card->OwnerSide).Count()) + 0.16f;
    return score;
}

Card AIController::ChooseSacrificeClassic() const {
    const CardList& hand = GameModel::Hand();
    int resources = GameModel::Resources().Count(), mana = GameModel::AvailableMana();
    bool isFull = hand.Count() == FULL_HAND;
    // Gives up a card below 8 resources while more than 2 are in hand, or with a full hand when
    // resources are below 10 or the last turn passed without a move.
    if (!(resources < 8 && hand.Count() > 2) && !(isFull && (resources < 10 || !didSomethingLastTurn))) return Card();
    return SpecificCard::Best(hand, [&](Card card) {
        int cost = GameModel::GetSummoningCost(card);
        // Only cards out of reach even with one more mana lose worth. With 3 mana a cost of 4
        // gives 0, but a cost of 6 gives -30; an ally raises that to -20, and the score handed to
        // Best is then 20.
        int keep = mana + 1 < cost ? (cost - mana) * -10 : 0;
        if (card->IsAlly()) keep += 10;
        if (!card->CanCast()) keep -= 10;
        return -keep;
    });
}

// --- action ----------------------------------------------------------------------------------------------------------

Routine AIController::DoAction() {
    // The match is waiting for the second part of a move already made, so no search is run. The
    // part is recorded even if it differs from the simulated one, once the screen has stopped
    // moving the card.
    if (Card part = GameModel::Data().queuedClickedCard) {
        for (MatchScreen* screen = GameModel::Game(); screen && screen->IsMoving(part);) co_yield 0.1f;
        CheckLivePart(part);
        MoveExecutor::RecordPart(part);
        didSomethingLastTurn = true;
        co_return;
    }
    // Set by ChooseTarget when an attack found no target. Reading it clears it, so it ends one
    // turn only.
    if (std::exchange(giveUpTurn, false)) {
        EndTurn();
        co_return;
    }
    MoveData best;
    GameModel::GetActionReadyCards();
    if (GameModel::Data().HighlightedCards.IsEmpty()) {
        AILog("AI: No playable cards");
    } else {
        AILog("AI finding best card... Resources {}", GameModel::AvailableMana());
        ResetTimeout();
        // The search writes through this pointer over several frames; best lives in the
        // coroutine's own frame and so outlasts the suspensions.
        co_yield GetBestMove(&best);
        AILog("AI finished in {:.2f}s", engine::Clock::RealTime() - startTime);
        if (!best.value) AILog("AI: no best cards");
    }
    if (!best.value) {
        // The last action phase of a turn usually finds no move left, so the turn counts as idle
        // only if no earlier move was made in it.
        if (!didSomethingThisTurn) didSomethingLastTurn = false;
        EndTurn();
        co_return;
    }
    didSomethingThisTurn = didSomethingLastTurn = true;
    lastActionCard = best.value->Card();
    AILog("** AI move {}", best.value->ToString());
    // Must come before PauseAI lets the next decision through, since the targets of this move are
    // answered from liveMove. It takes a copy, so best.value can still be recorded below.
    StartLiveMove(best.value);
    MoveExecutor::Record(*best.value);
    PauseAI(AI_PAUSE_TIME);
}

void AIController::EndTurn() {
    StartLiveMove(std::nullopt);
    MoveExecutor::Record({MoveKind::EndTurn, AIMove::NoCard});
    PauseAI(AI_PAUSE_TIME);
}

void AIController::ChooseTarget() {
    const GameData& data = GameModel::Data();
    int target = NextLiveTarget();
    if (target == AIMove::NoTarget && data.IsAttacking) {
        engine::Log::Error("***** No targets for attack by {}", data.Attacker->CardName);
        giveUpTurn = true;
    }
    // Recorded even when there is no target, as the match waits for an answer. A failed attack
    // ends the turn at the next action phase instead.
    MoveExecutor::RecordTarget(target);
    PauseAI(AI_PAUSE_TIME);
}

// --- playing the searched move ---------------------------------------------------------------------------------------

void AIController::StartLiveMove(std::optional<AIMove> move) {
    // Answers left over mean that the match asked for less than the simulation did, such as one
    // target where two were planned. This has to be checked before liveMove is replaced, because
    // the report prints the old move.
    if (liveMove && (liveTargetIndex < liveMove->Targets.size() || livePartIndex < liveMove->Parts.size()))
        ReportMismatch(fmt::format("the game asked for {} targets and {} parts", liveTargetIndex, livePartIndex));
    liveMove = std::move(move);
    liveTargetIndex = livePartIndex = 0;
}

void AIController::CheckLivePart(Card card) {
    if (!liveMove) return;
    if (livePartIndex >= liveMove->Parts.size() || liveMove->Parts[livePartIndex] != card.Guid())
        ReportMismatch(fmt::format("part {} is {} ({})", livePartIndex, card->CardName, card.Guid()));
    // Advances after a mismatch too, so one wrong part doesn't shift the comparison of those that
    // follow.
    ++livePartIndex;
}

int AIController::NextLiveTarget() {
    if (!liveMove) return PickTarget();
    // The index moves on before any check, so an answer that can't be used is not offered again
    // for the next target.
    std::size_t index = liveTargetIndex++;
    if (index >= liveMove->Targets.size()) {
        ReportMismatch(fmt::format("target {} was asked for", index));
        return PickTarget();
    }
    int target = liveMove->Targets[index];
    // These two answers name no card, so they can't be looked up among the choices.
    if (target == AIMove::NoTarget || target == AIMove::DoneTargeting) return target;
    CardList choices = GameModel::GetTargetChoices();
    if (choices.Contains(Card(target))) return target;
    std::string names;
    for (Card choice : choices) names += (names.empty() ? "" : ", ") + DescribeCard(choice);
    ReportMismatch(fmt::format("target {} {} ({}, {}) can't be picked, only {}", index, DescribeCard(Card(target)),
                               target, Card(target)->OwnerSide == OwnerSideEnum::Player ? "Player" : "Enemy", names));
    return PickTarget();
}

// Dereferences liveMove, so callers must have made sure that there is one. It only counts and
// logs; the caller decides how to go on.
void AIController::ReportMismatch(const std::string& text) {
    ++moveMismatches;
    engine::Log::Error("AI MISMATCH: played {} differently than it was simulated: {}", liveMove->ToString(), text);
}

std::string DescribeCard(Card card) {
    return card ? fmt::format("{} {}", card->Script().scriptClass->name, card->CardName) : "none";
}
