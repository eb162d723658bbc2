/*
 * Runs two timings as coroutines and shows the result in the scene's text and in the log. Each run
 * sets up a match of its own and makes it current before it does the measured work. The clock
 * starts after the first yields, so the waiting isn't counted.
 */
#include "presentation/ProfilerTests.h"

#include "cardmodel/SpecificCard.h"
#include "core/base/CoroutineManager.h"
#include "engine/App.h"
#include "engine/base/Clock.h"
#include "engine/base/Log.h"
#include "engine/scenefile/SceneValue.h"
#include "match/ai/AIController.h"
#include "match/ai/TimingBoard.h"

void ProfilerTests::OnStart() {
    engine::App::Get().SetTargetFrameRate(30);
    message->text = "";
}

void ProfilerTests::ProfileSetCard() { CoroutineManager::Start(RunSetCard(), engine::Ref(this)); }

void ProfilerTests::ProfileAITime() { CoroutineManager::Start(RunAITime(), engine::Ref(this)); }

Routine ProfilerTests::RunSetCard() {
    constexpr int CARD = 21, TIMES = 10000;
    message->text = "Running test...";
    co_yield 1;
    double seconds = 0;
    {
        // The block ends the match and its scope before the next yield, so neither lives on while
        // other code runs.
        GameModel match;
        GameModel::Scope current(match);
        double start = engine::Clock::RealTime();
        Card card = OrvantaCard::Create(CARD, OwnerSideEnum::Player);
        // One card object is filled again and again; its creation is inside the measured time too.
        for (int i = 0; i < TIMES; ++i) card->SetCard(CARD, OwnerSideEnum::Player);
        seconds = engine::Clock::RealTime() - start;
    }
    co_yield 1;
    ShowSeconds(seconds);
}

Routine ProfilerTests::RunAITime() {
    message->text = "Running test...";
    co_yield NextFrame;
    co_yield 1;
    GameModel match;
    GameModel::Scope current(match);
    AIController controller;
    TimingBoard::SetUp();
    double start = engine::Clock::RealTime();
    controller.ResetTimeout();
    IntData bestCard;
    CoroutineManager::WaitFor(controller.GetBestCard(&bestCard));  // alone: pictures may be on their way
    ShowSeconds(engine::Clock::RealTime() - start);
}

void ProfilerTests::ShowSeconds(double seconds) {
    // This is the time of the whole run: 0.5 seconds for 10000 cards show as 500.00ms, which is
    // 0.05ms a card.
    message->text = fmt::format("Finished in {:.2f}ms", seconds * 1000);
    engine::Log::Info("{}", message->text);
}

void ProfilerTests::Describe(engine::Type<ProfilerTests>& type) {
    FIELD(message).Required();
    CALL(ProfileSetCard);
    CALL(ProfileAITime);
}
