#include "localserver/MatchReplay.h"

#include "match/GameModel.h"
#include "match/MatchSetup.h"
#include "match/ReplayController.h"

namespace {

constexpr int MOST_STEPS = 20'000;  // a match takes some hundreds; a forged history may never come to rest

bool WaitsForMove() {
    const auto phase = GameModel::CurGameState();
    return phase == GameState::mulligan || phase == GameState::sacrifice || phase == GameState::action ||
           phase == GameState::target;
}

}  // namespace

MatchReplay::MatchReplay(int id, const std::array<std::vector<int>, 2>& decks, const std::string& history) {
    MatchRecord record;
    record.mid = id;
    record.mpIsObserving = true;
    record.mpHistory = history;
    GameModel model;
    model.record = &record;
    const GameModel::Scope scope(model);
    MatchSetup::CreateCards(decks);
    GameModel::GameStateActivate(GameState::initializing);
    GameModel::SetCurSide(id % 2 == 0 ? OwnerSideEnum::Player : OwnerSideEnum::Enemy);

    ReplayController replay;
    for (int step = 0; step < MOST_STEPS && !model.gameState.IsOver(); ++step) {
        if (!WaitsForMove()) {
            GameModel::Update(1);
            continue;
        }
        const bool isPlayedOut = record.mpTurnIndex >= int(history.size());
        if (isPlayedOut && !replay.IsBusy()) break;
        const int before = record.mpTurnIndex;
        const bool wasBusy = replay.IsBusy();
        replay.ProcessCommands();
        if (record.mpTurnIndex == before && !wasBusy) break;  // half a move at the end
    }
    isOver = model.gameState.IsOver();
    turns = GameModel::TurnCounter();
    if (GameModel::CurGameState() == GameState::victory) winner = 0;
    if (GameModel::CurGameState() == GameState::defeat) winner = 1;
}
