#include "localserver/MatchReplay.h"

#include "match/GameModel.h"
#include "match/MatchSetup.h"
#include "match/ReplayController.h"

namespace {

struct ReplayRecord final : MatchRecord {
    int secondsForTurn = 60, wrongSide = -1;
    void SetMultiplayerTurnTimer(int seconds) override { secondsForTurn = seconds; }
    void IncrementMultiplayerTurnTimer(int seconds) override { secondsForTurn += seconds; }
    void ReportSyncError(const std::string&) override { wrongSide = int(GameModel::CurSide()); }
};

// Who could do these at any time would have new cards, or more resources, whenever he likes.
bool IsOutOfTurn(char move) {
    const auto phase = GameModel::CurGameState();
    return (move == 'M' && phase != GameState::mulligan) || (move == 'S' && phase != GameState::sacrifice);
}

}  // namespace

MatchReplay::MatchReplay(int id, const std::array<std::vector<int>, 2>& decks, const std::string& history) {
    ReplayRecord record;
    record.mid = id;
    record.mpIsObserving = true;
    record.mpHistory = history;
    GameModel model;
    model.record = &record;
    const GameModel::Scope scope(model);
    MatchSetup::CreateCards(decks);
    GameModel::GameStateActivate(GameState::initializing);
    GameModel::SetCurSide(id % 2 == 0 ? OwnerSideEnum::Player : OwnerSideEnum::Enemy);
    ReplayController::CatchUp([&] {
        lastMoves[size_t(GameModel::CurSide())] = record.mpTurnIndex;
        if (IsOutOfTurn(history[size_t(record.mpTurnIndex)])) record.ReportSyncError("");
    });

    isOver = model.gameState.IsOver();
    turns = GameModel::TurnCounter();
    side = int(GameModel::CurSide());
    secondsForTurn = record.secondsForTurn;
    if (GameModel::CurGameState() == GameState::victory) winner = 0;
    if (GameModel::CurGameState() == GameState::defeat) winner = 1;
    wrongSide = record.wrongSide;
    if (wrongSide < 0) return;
    isOver = true;
    winner = 1 - wrongSide;
}
