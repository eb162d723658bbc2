#pragma once

#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "core/base/CoroutineManager.h"
#include "match/ReplayController.h"
#include "match/ai/AIConfig.h"
#include "match/ai/AIMove.h"
#include "match/ai/AIStallWatchdog.h"
#include "match/ai/MoveExecutor.h"

class GameModel;

// Results of routines.
struct MoveData {
    std::optional<AIMove> value;  // none ends the turn
};
struct IntData {
    int value = 0;
};

// The computer opponent. It never touches the match: it tries moves on copies, writes the one it wants into the match's
// history, and its replay half plays that like the move of another client, with the same pauses. What the match then
// asks for (targets, second parts), it answers as it did on the copy.
//
// With the clock held, its decisions depend on the position alone.
class AIController : public ReplayController {
public:
    static constexpr double MAX_AI_TIME = 8;        // seconds for one decision
    static constexpr float AI_PAUSE_TIME = 0.25f;   // the least pause after each decision
    static constexpr int MAX_SIMULATED_CARDS = 30;  // moves in one simulated turn

    AIConfig Config;

    AIController();
    ~AIController() override;

    // --- the turn (AIController.cpp) ---
    // Each frame in which the computer's side is to move.
    void Update(float deltaTime) override;
    // Decides what the current phase asks for. An action is searched for by a routine, over some frames.
    void Decide();
    bool IsThinking() const { return actionCoroutine && !actionCoroutine->isFinished; }
    void PauseAI(float seconds);
    void ResetTimeout();
    // The hand card to give up, if any.
    Card ChooseSacrificeLikePlayers(bool isHandFullAndIdle) const;
    static float SacrificeScore(Card card, int cost, int resources, int lowestCost, int alliesInHand);
    // Differences between a move as it was tried and as it was played.
    int MoveMismatches() const { return moveMismatches; }

    // --- targets (AITargets.cpp) ---
    // A guid or an answer of AIMove, for the act that waits for its target.
    int PickTarget();
    int PickAbilityTarget(Card card);
    int PickAttackTarget(Card card);
    Card GetBestAttackTarget(Card card);

    // --- the search (AISearch.cpp) ---
    // All of it happens on copies; whenever it gives a frame back, the match itself is current.
    Routine GetBestMove(MoveData* best);
    // The place of the best move's card among the playable ones, or -1.
    Routine GetBestCard(IntData* bestCard);
    const std::string& LastSearch() const { return lastSearch; }

    // --- a turn that hangs (AIRecovery.cpp) ---
    void Recover(AIStallWatchdog::Action action);
    void ClearWaits();
    void ForceEndTurn();
    std::string DescribeState() const;

private:
    struct GreedyChoice;

    // A turn as far as it is planned.
    struct TurnPlan {
        std::vector<AIMove> Moves;
        float ActionScore = 0;  // what the cards themselves say of their moves
        float Score = 0;        // of the position after the last move, before any answer
        std::size_t base = 0;   // the plan without its last move, by its place in the step before

        float Rank() const { return Score + ActionScore; }
        std::string Key() const;  // the same for the same moves in another order
    };

    bool MayDecide() const;
    void DoMulligan();
    void DoSacrifice();
    Card ChooseSacrificeClassic() const;
    Routine DoAction();
    void ChooseTarget();
    void EndTurn();

    void StartLiveMove(std::optional<AIMove> move);
    void CheckLivePart(Card card);
    int NextLiveTarget();
    void ReportMismatch(const std::string& text);

    Routine GetBestTurn(MoveData* best);
    Routine GetBestGreedyMove(MoveData* best);
    std::optional<AIMove> GetBestMove(int depth);
    float ScoreDoingNothing(int depth);
    void TryGreedily(Card card, int depth, GreedyChoice& best);
    bool HasTimedOut() const;
    void PlayRestOfTurn(int depth, const char* what);
    void SimulateResponse(int depth);
    float ScoreFinishedTurn(const TurnPlan& plan);
    float Idleness() const;
    void TryMove(const TurnPlan& plan, const AIMove& move, float actionScore, std::vector<int>& picked,
                 std::vector<TurnPlan>& children, int& found);
    std::vector<int> TargetChoices();
    std::vector<TurnPlan> BestPlans(std::vector<TurnPlan> plans) const;
    bool OutOfWork() const;
    bool IsSliceUsedUp() const;
    float RelativeScore() const;

    CoroutineManager::Handle actionCoroutine;
    float aiDelay = 0;
    bool didSomethingLastTurn = false;
    bool didSomethingThisTurn = false;
    bool giveUpTurn = false;
    Card lastActionCard;
    double startTime = 0;  // of the decision
    double sliceStart = 0;

    // The searched move that is being played, and how many of its answers the match has asked for.
    std::optional<AIMove> liveMove;
    std::size_t liveTargetIndex = 0, livePartIndex = 0;
    int moveMismatches = 0;

    std::string lastSearch;
    int searchTurnsScored = 0, searchMovesTried = 0;
    std::int64_t searchCopiesStart = 0;
    // The matches that the plans of this step and of the next one lead to. They are kept, because copying into an old
    // copy is cheap.
    std::vector<std::unique_ptr<GameModel>> reached, next;
};

// "va021 Name".
std::string DescribeCard(Card card);
