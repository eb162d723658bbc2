/*
 * Gets a hung computer turn moving again. Recover first writes the whole state to the log and to
 * the match record, then either clears the waits or ends the turn by force. The forced end
 * includes the clearing, so the second step is the stronger form of the first. Both act on the
 * current match and on its screen, if there is one.
 */
#include <exception>

#include "cardmodel/SpecificCard.h"
#include "engine/base/Log.h"
#include "match/ai/AIController.h"

void AIController::Recover(AIStallWatchdog::Action action) {
    if (action == AIStallWatchdog::None) return;
    bool isNudge = action == AIStallWatchdog::Nudge;
    // The state is described before anything is cleared, so that the line shows the waits that
    // held the turn up.
    std::string line = (isNudge ? "AI STALLED (clearing waits) " : "AI STALLED (ending its turn) ") + DescribeState();
    engine::Log::Error("{}", line);
    GameModel::Record().LinkLog(line);
    isNudge ? ClearWaits() : ForceEndTurn();
}

void AIController::ClearWaits() {
    drawingTargetingLines = false;
    aiDelay = pauseDelay = 0;
    if (MatchScreen* screen = GameModel::Game()) {
        screen->waitForInput = screen->blockedInput = false;
        screen->blockedInputCountdown = 0;
    }
    GameData& data = GameModel::Data();
    data.DoingAttackAnimation = data.InCombat = data.AbortCombat = false;
    data.AttacksToCome.clear();
}

void AIController::ForceEndTurn() {
    CoroutineManager::StopTree(actionCoroutine);  // between its frames no copy is under way
    actionCoroutine = nullptr;
    ClearWaits();
    showingCard = Card();
    if (MatchScreen* screen = GameModel::Game()) screen->HideCard();
    MatchRecord& match = GameModel::Record();
    // Puts the index at the end of the history. This is done again after the timeout, in case that
    // has made the history longer.
    match.mpTurnIndex = static_cast<int>(match.mpHistory.size());
    try {
        GameModel::Timeout();
    } catch (const std::exception& error) {
        engine::Log::Error("AI turn could not be ended cleanly: {}", error.what());
        // When the timeout throws, the state is set directly, so that the turn still leaves the
        // phase it hung in.
        GameModel::SetGameState(GameState::discard);
    }
    // Idleness takes 1000000 off a pass when this is false, so a turn ended by force doesn't count
    // as an idle one.
    didSomethingLastTurn = true;
    match.mpTurnIndex = static_cast<int>(match.mpHistory.size());
}

std::string AIController::DescribeState() const {
    auto yesNo = [](bool value) { return value ? "True" : "False"; };
    // Read from the live model, because a simulated copy may be the current one.
    const GameModel& live = GameModel::LiveModel();
    const GameData& data = live.gameData;
    std::string text = fmt::format(
        "state {} turn {} | last card {} attacker {} showing {} queued {} | targetsNeeded {} isAttacking {} "
        "isAbility {} endingTurn {} attackAnimation {} | thinking {} modelCopies {} drawingTargetingLines {} "
        "aiDelay {} pauseDelay {}",
        GameState::NameOf(live.gameState.CurGameState()), live.turnCounter, DescribeCard(lastActionCard),
        DescribeCard(data.Attacker), DescribeCard(showingCard), DescribeCard(data.queuedClickedCard),
        data.TargetsNeeded, yesNo(data.IsAttacking), yesNo(data.IsAbility), yesNo(data.EndingTurn),
        yesNo(data.DoingAttackAnimation), yesNo(IsThinking()), GameModel::StackedCopies(), yesNo(drawingTargetingLines),
        aiDelay, pauseDelay);
    if (MatchScreen* screen = GameModel::Game())
        text += fmt::format(" | waitForInput {} blockedInput {} blockedInputCountdown {} clicked {}",
                            yesNo(screen->waitForInput), yesNo(screen->blockedInput), screen->blockedInputCountdown,
                            DescribeCard(screen->ClickedCard()));
    const MatchRecord& match = GameModel::Record();
    const std::string& history = match.mpHistory;
    constexpr std::size_t SHOWN = 60;
    // Shows the last 60 characters: of a history of 200 the text starts at 140, and a shorter one
    // is shown whole.
    return text + fmt::format(" | history {}/{} ...{}", match.mpTurnIndex, history.size(),
                              history.substr(history.size() > SHOWN ? history.size() - SHOWN : 0));
}
