#include "ShownClient.h"

#include "core/base/CoroutineManager.h"
#include "engine/base/Clock.h"

namespace {

constexpr float SECONDS_PER_FRAME = 0.25f;
constexpr int MOST_FRAMES = 2000;

}  // namespace

ShownClient::ShownClient(const std::array<MatchSetup::Deck, 2>& decks, int matchId, OwnerSideEnum first,
                         OwnerSideEnum begins)
    : duel(decks, matchId, first, begins) {
    duel.model->game = this;
}

void ShownClient::BlockInput(float seconds) {
    blockedInput = true;
    MatchScreen::BlockInput(seconds);
}

bool ShownClient::ShowAttack(const AttackShow& attack) {
    shown = attack;
    partsShown = 0;
    return true;
}

bool ShownClient::IsQuiet() const {
    const GameModel& model = GameModel::Model();
    for (int guid = 1; guid <= model.cards.Count(); ++guid)
        if (Card(guid)->isDying || (Card(guid)->IsAlly() && Card(guid)->CurHealth == 0)) return false;
    return duel.record.mpTurnIndex == static_cast<int>(duel.record.mpHistory.size()) && !blockedInput &&
           !shown.cleanUp && !replay.IsBusy() && CoroutineManager::Count() == 0;
}

bool ShownClient::PlayUntil(GameState::GameStateType phase) {
    for (int frame = 0; frame < MOST_FRAMES; ++frame) {
        if (GameModel::CurGameState() == phase && (IsQuiet() || Duel::IsOver())) return true;
        Frame(SECONDS_PER_FRAME);
    }
    return false;
}

void ShownClient::Frame(float seconds) {
    engine::Clock::BeginFrame(seconds);
    CoroutineManager::Update();
    if (blockedInputCountdown > 0 && (blockedInputCountdown -= seconds) <= 0) {
        blockedInput = false;
        bool isChoosing = GameModel::CurGameState() == GameState::target && GameModel::Data().TargetsNeeded > 0;
        GameModel::GameStateActivate(isChoosing ? GameState::target : GameState::action, true);
    }
    GameModel::Update(seconds);
    if (shown.cleanUp) {
        bool isStrike = (partsShown == 0) != shown.targetStrikesFirst;
        auto part = partsShown == 2 ? std::exchange(shown.cleanUp, nullptr)
                    : isStrike      ? shown.strike
                                    : shown.strikeBack;
        ++partsShown;
        part();
    }
    if (!blockedInput && blockedInputCountdown <= 0 && !GameModel::Data().DoingAttackAnimation) replay.Update(seconds);
    waitForInput = false;  // a shown card stands still at once
}
