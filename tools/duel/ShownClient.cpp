#include "ShownClient.h"

#include "core/base/CoroutineManager.h"
#include "engine/base/Clock.h"

namespace {

// Uneven, because no rule may depend on the frame in which something ends.
constexpr float SECONDS_OF_FRAMES[] = {1 / 60.0f, 0.25f, 1 / 30.0f, 0.1f, 0.05f};
constexpr int MOST_FRAMES = 5000;

// As long as on the match screen.
Routine Fight(MatchScreen* screen, MatchScreen::AttackShow attack) {
    screen->blockedInput = true;
    co_yield 0.1f;
    for (const bool isStrikeBack : {attack.targetStrikesFirst, !attack.targetStrikesFirst}) {
        if (!GameModel::StillInPlayAndAlive(attack.attacker) || !GameModel::StillInPlayAndAlive(attack.target) ||
            GameModel::Data().AbortCombat)
            continue;
        co_yield 0.5f;
        isStrikeBack ? attack.strikeBack() : attack.strike();
        co_yield 2.0f;
    }
    screen->blockedInput = false;
    attack.cleanUp();
}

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
    CoroutineManager::Start(Fight(this, attack));
    return true;
}

bool ShownClient::IsQuiet() const {
    const GameModel& model = GameModel::Model();
    for (int guid = 1; guid <= model.cards.Count(); ++guid)
        if (Card(guid)->isDying || (Card(guid)->IsAlly() && Card(guid)->CurHealth == 0)) return false;
    return duel.record.mpTurnIndex == static_cast<int>(duel.record.mpHistory.size()) && !blockedInput &&
           !replay.IsBusy() && CoroutineManager::Count() == 0;
}

bool ShownClient::PlayUntil(GameState::GameStateType phase) {
    for (int frame = 0; frame < MOST_FRAMES; ++frame) {
        if (GameModel::CurGameState() == phase && (IsQuiet() || Duel::IsOver())) return true;
        Frame(SECONDS_OF_FRAMES[static_cast<std::size_t>(frame) % std::size(SECONDS_OF_FRAMES)]);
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
    if (!blockedInput && blockedInputCountdown <= 0 && !GameModel::Data().DoingAttackAnimation) replay.Update(seconds);
    waitForInput = false;  // a shown card stands still at once
}
