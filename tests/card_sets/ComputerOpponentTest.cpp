/*
 * Plays whole matches, single searches and a stalled turn through AIController, and checks that
 * the outcome is right and repeatable. PracticeMatch takes the place of the game screen: its Frame
 * moves the clock, the coroutines and the model, then lets the side to move act. The match test
 * plays each pairing twice and compares the recorded histories, while the search test compares a
 * search done in one go with one spread over frames. GameModel is reached through static
 * functions, so a model has to be in place before the cards are created.
 */
#include <optional>

#include "CardTable.h"
#include "engine/base/Clock.h"
#include "engine/base/Log.h"
#include "match/DeckText.h"
#include "match/MatchSetup.h"
#include "match/MoveSteps.h"
#include "match/ai/AIController.h"
#include "match/ai/AIEvaluation.h"

namespace {

constexpr OwnerSideEnum ME = CardTable::ME, THEY = CardTable::THEY;

// The computer plays the other side frame by frame, as in the game; mine is played by the same search. With a screen,
// everything takes its time.
struct PracticeMatch : MatchScreen {
    engine::HeldClock noHurry;
    engine::LogCapture log;
    MatchRecord record;
    GameModel model;
    // Declared after model because members are initialised in this order and the scope is built
    // from the model; it is also destroyed first.
    GameModel::Scope current{model};
    std::unique_ptr<AIController> opponent, me;

    PracticeMatch(const std::string& myDeck, const std::string& theirDeck, bool hasScreen) {
        LoadCardSets();
        GameModel::SetModel(model);
        model.record = &record;
        if (hasScreen) model.game = this;
        record.qid = 1;
        record.level = 10;
        MatchSetup::CreateCards({DeckText::Parse(myDeck), DeckText::Parse(theirDeck)});
        opponent = std::make_unique<AIController>();
        me = std::make_unique<AIController>();
        GameModel::GameStateActivate(GameState::initializing);
        GameModel::SetCurSide(ME);
    }

    // One frame of a quarter second. Time, coroutines and the input block come first, then the
    // model, and a side moves only if nothing blocks input after that.
    void Frame() {
        constexpr float SECONDS = 0.25f;
        noHurry.Frame(SECONDS);
        CoroutineManager::Update();
        // A block of 0.5 seconds is lifted in its second frame. The subtraction happens only while
        // the countdown is positive, so the state is activated once for a block and not again in
        // the frames after it.
        if (blockedInputCountdown > 0 && (blockedInputCountdown -= SECONDS) <= 0) {
            // A block may end in the middle of choosing targets. Going to the action state then
            // would drop the choice, so targeting resumes while targets are still needed.
            bool isChoosing = GameModel::CurGameState() == GameState::target && GameModel::Data().TargetsNeeded > 0;
            GameModel::GameStateActivate(isChoosing ? GameState::target : GameState::action, true);
        }
        GameModel::Update(SECONDS);
        // While the block lasts neither side moves, and the reset of waitForInput below is skipped
        // as well.
        if (blockedInputCountdown > 0) return;
        if (GameModel::CurSide() == THEY)
            opponent->Update(SECONDS);
        else
            PlayMySide();
        waitForInput = false;  // a shown card stands still at once
    }

    void StartAttack(Card attacker) override { MoveSteps::StartAttack(attacker); }

    // Makes one decision for the current state. The next one waits for the next frame, and states
    // that are not listed pass without a move.
    void PlayMySide() {
        switch (GameModel::CurGameState()) {
            case GameState::mulligan:
                me->Mulligan(Card());
                break;
            case GameState::sacrifice:
                // With no card to sacrifice the state has to be moved on by hand, or the same
                // question would come back in the next frame.
                if (Card card = me->ChooseSacrificeLikePlayers(false))
                    me->SacrificeCard(card);
                else
                    GameModel::GameStateActivate(GameState::action);
                break;
            case GameState::action: {
                MoveData best;
                me->ResetTimeout();
                // The search writes its result into best, a local variable, so it has to be
                // finished before this block goes on.
                CoroutineManager::RunUntilComplete(CoroutineManager::Start(me->GetBestMove(&best)));
                // A search that found nothing leaves a default move. Otherwise the move goes in
                // without its targets, and the callback hands them out one by one in the planned
                // order.
                AIMove move = best.value ? best.value->WithoutTargets() : AIMove();
                std::size_t next = 0;
                MoveExecutor::Apply(move, *me, [&] { return best.value->Targets.at(next++); });
                break;
            }
            default:
                break;
        }
    }
};

}  // namespace

TEST_CASE("The computer plays whole matches as it planned them, and the same match again") {
    struct Case {
        const char *mine, *theirs;
        bool hasScreen;
    };
    for (auto [mine, theirs, hasScreen] :
         {Case{"boris", "banebow", false}, Case{"nishaven", "gravebone", true}, Case{"baduruu", "serena", true}}) {
        CAPTURE(mine);
        std::string histories[2];
        for (std::string& history : histories) {
            PracticeMatch match(mine, theirs, hasScreen);
            // The limit of 20000 frames, 5000 seconds of play, keeps a match that doesn't end from
            // hanging the test; the check after the loop then fails.
            for (int frame = 0; frame < 20000 && !match.model.gameState.IsOver(); ++frame) match.Frame();
            CHECK(match.model.gameState.IsOver());
            CHECK(match.opponent->MoveMismatches() == 0);
            // A message about a full hand is the one error that is tolerated.
            for (const engine::LogCapture::Line& line : match.log.lines)
                if (line.level == engine::LogLevel::Error)
                    CHECK(line.text.starts_with("Hand size is already at maximum"));
            history = match.record.mpHistory;
        }
        // Two empty histories would be equal too, so a minimum length is asked for as well.
        CHECK(histories[0].size() > 60);
        CHECK(histories[0] == histories[1]);
    }
}

TEST_CASE("A search over many frames decides the same as one at once, and leaves the match alone") {
    LoadCardSets();
    CardTable table(13, 5);
    for (int number : {21, 25, 26, 30, 40}) {
        table.Mine(number);
        table.Theirs(number);
    }
    for (int number : {25, 26, 32, 40, 63, 64, 70}) table.InHand(number);
    table.Resources(15);
    std::uint64_t before = GameModel::Hash();
    AIController controller;
    controller.Config.BeamWidth = 30;  // far more work than fits in a frame
    controller.Config.MaxCopiesPerMove = 30000;
    std::string decisions[2];
    int frames[2] = {};
    for (bool inFrames : {false, true}) {
        // With a held clock the search is finished as soon as Start returns, so the loop below
        // doesn't run and frames[0] stays 0. Without it the search has to pause more than once.
        std::optional<engine::HeldClock> clock;
        if (!inFrames) clock.emplace();
        MoveData best;
        controller.ResetTimeout();
        auto search = CoroutineManager::Start(controller.GetBestMove(&best));
        // Each pass looks at the match while the search is paused. Simulated moves must have been
        // taken back by then, so the hash is the old one and no simulation is on.
        for (; !search->isFinished; CoroutineManager::Update()) {
            CHECK(GameModel::Hash() == before);
            CHECK_FALSE(GameModel::IsSimulating());
            ++frames[inFrames];
        }
        REQUIRE(best.value);
        // The report of the search is compared along with the move, so reaching the same move by a
        // different search also fails.
        decisions[inFrames] = best.value->ToString() + controller.LastSearch();
    }
    CAPTURE(decisions[0]);
    CHECK(frames[0] == 0);
    CHECK(frames[1] > 1);
    CHECK(decisions[0] == decisions[1]);
    CHECK(GameModel::Hash() == before);
}

TEST_CASE("Positions are weighed for the side to move") {
    CardTable table;
    table.MyHero()->CurHealth = 20;
    table.TheirHero()->CurHealth = 0;
    table.TheirHero()->ShadowEnergy = 0;
    Card ally = table.Mine(25);
    ally->Attack = 3, ally->CurHealth = 2, ally->CastCost = 3;
    REQUIRE(ally->AbilityCost() > 8);
    table.Resources(9);
    for (int i = 0; i < 5; ++i) table.InHand(25);
    AIWeights weights;
    CHECK(AIEvaluation::SideScore(ME, weights) == 110);
    // The other hero is at 0 health, which adds 999 to the 110 of my side. When the other side is
    // to move, the same position counts with the opposite sign: -(110 + 999) = -1109.
    CHECK(AIEvaluation::Score(weights) == 110 + 999);
    GameModel::SetCurSide(THEY);
    CHECK(AIEvaluation::Score(weights) == -1109);

    // Settings follow the name as key=value, numbers may have an exponent (5e2 is 500), and Name
    // keeps the whole text.
    auto config = AIConfig::Get("beam BeamWidth=6 Victory=5e2");
    REQUIRE(config);
    CHECK(config->BeamWidth == 6);
    CHECK(config->Weights.Victory == 500);
    CHECK(config->Name == "beam BeamWidth=6 Victory=5e2");
    for (const char* wrong : {"fast", "beam Search=0", "beam BeamWidth", "beam BeamWidth=x"})
        CHECK_FALSE(AIConfig::Get(wrong));
}

TEST_CASE("A turn that hangs is nudged, then ended") {
    AIStallWatchdog watchdog;
    std::vector<std::pair<int, AIStallWatchdog::Action>> answers;
    // The first call only gives the watchdog its starting point. From then on nothing changes, so
    // the frame number is the count of unchanged ticks.
    watchdog.Tick(5, 10, 10, 7, 3);
    for (int frame = 1; frame <= 200; ++frame)
        if (auto action = watchdog.Tick(5, 10, 10, 7, 3)) answers.emplace_back(frame, action);
    // Counting starts anew after the forced end at 120, so the next nudge comes 80 frames later,
    // at 200.
    CHECK(answers == std::vector<std::pair<int, AIStallWatchdog::Action>>{{80, AIStallWatchdog::Nudge},
                                                                          {120, AIStallWatchdog::ForceEndTurn},
                                                                          {200, AIStallWatchdog::Nudge}});

    engine::LogCapture log;
    CardTable table;
    MatchRecord record;
    GameModel::Model().record = &record;
    GameModel::SetCurSide(THEY);
    AIController controller;
    // A long pause must not hold back the recovery.
    controller.PauseAI(1000);
    record.mpHistory = "C99";  // never played
    controller.Recover(AIStallWatchdog::ForceEndTurn);
    CHECK(GameModel::CurGameState() == GameState::discard);
    CHECK(record.mpHistory == "C99ET");
    // The index stands at the end of the history: "C99ET" has 5 characters.
    CHECK(record.mpTurnIndex == 5);
    CHECK(log.Contains("AI STALLED (ending its turn) state action"));
    // The record was declared after the table and is destroyed before it, so the model has to let
    // go of it here.
    GameModel::Model().record = nullptr;
}
