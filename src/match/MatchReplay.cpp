/*
 * Plays a recorded match again without a screen and reads off its outcome. The constructor sets up
 * a model with its own record, creates the cards, and lets Judge work through the history. Judge
 * adds IsOffered to the controller's own test, so that a move must also be one the rules offer in
 * that phase. A sync error is kept in the record as the side at fault and decides the result.
 */
#include "match/MatchReplay.h"

#include "cardmodel/SpecificCard.h"
#include "match/MatchSetup.h"
#include "match/MoveSteps.h"
#include "match/ReplayController.h"

namespace {

// Takes the session's place: it keeps the turn time and the side whose move failed, where a live
// session would act on them.
struct ReplayRecord final : MatchRecord {
    int secondsForTurn = 60, wrongSide = -1;
    void SetMultiplayerTurnTimer(int seconds) override { secondsForTurn = seconds; }
    void IncrementMultiplayerTurnTimer(int seconds) override { secondsForTurn += seconds; }
    void ReportSyncError(const std::string&) override { wrongSide = int(GameModel::CurSide()); }
};

// What is playable now, as the screen shows it.
bool IsPlayable(Card card) {
    // Recomputes the choice for the present phase, so the list can't be left over from an earlier
    // move.
    GameModel::HighlightCards();
    return GameModel::Data().HighlightedCards.Contains(card);
}

// A changed client may send anything. What an honest one wouldn't have offered would bring free spells, new cards or
// any target.
bool IsOffered(const std::string& token, Card card) {
    const auto phase = GameModel::CurGameState();
    const bool isActing = phase == GameState::action && !GameModel::Data().queuedClickedCard;
    const bool isChoosing = phase == GameState::target;
    switch (token[0]) {
        case 'M':
            return phase == GameState::mulligan && (token == "M-" || GameModel::TurnCounter() > 0);
        case 'S':
            return phase == GameState::sacrifice && (!card || GameModel::HandContains(card));
        case 'A':
            return isActing && GameModel::MayAttack(card);
        case 'C':
            // Without a card this token ends the choosing of targets, which needs either enough
            // chosen or nothing left to choose.
            if (!card) return isChoosing && (MoveSteps::MayBeDone() || GameModel::GetTargetChoices().IsEmpty());
            return isActing && IsPlayable(card) && (GameModel::HandContains(card) || card->CanUseAbility());
        // A sub-move is tested less strictly than 'C': a card and the action phase are enough.
        case 'c':
            return card && phase == GameState::action;
        case 'T':
            if (!isChoosing) return false;
            if (token == "Tt") return !MoveSteps::MayCancel();
            if (!card) return MoveSteps::MayCancel() || GameModel::GetTargetChoices().IsEmpty();
            return GameModel::GetTargetChoices().Contains(card);
        default:
            return !isChoosing && !GameModel::Data().queuedClickedCard;  // whose time is up chooses first
    }
}

struct Judge final : ReplayController {
    std::array<int, 2>& lastMoves;
    explicit Judge(std::array<int, 2>& lastMoves) : lastMoves(lastMoves) {}

    bool IsPossible(const std::string& token, Card card) const override {
        // Noted before the verdict, so a refused move counts too. With mpTurnIndex at 10 and a
        // token of three characters, 7 is stored. The reference lets this const method write to
        // the replay's own array.
        lastMoves[size_t(GameModel::CurSide())] = GameModel::Record().mpTurnIndex - int(token.size());
        return ReplayController::IsPossible(token, card) && IsOffered(token, card);
    }
};

}  // namespace

MatchReplay::MatchReplay(int id, const std::array<std::vector<int>, 2>& decks, const std::string& history) {
    ReplayRecord record;
    record.mid = id;
    // Keeps RecordMove from appending to the very history that is being played.
    record.mpIsObserving = true;
    record.mpHistory = history;
    GameModel model;
    model.record = &record;
    const GameModel::Scope scope(model);
    MatchSetup::CreateCards(decks);
    GameModel::GameStateActivate(GameState::initializing);
    // The match id settles who begins: even ids start with Player, seat 0, odd ones with Enemy,
    // seat 1.
    GameModel::SetCurSide(id % 2 == 0 ? OwnerSideEnum::Player : OwnerSideEnum::Enemy);
    Judge(lastMoves).CatchUp();

    isOver = model.gameState.IsOver();
    turns = GameModel::TurnCounter();
    side = int(GameModel::CurSide());
    secondsForTurn = record.secondsForTurn;
    if (GameModel::CurGameState() == GameState::victory) winner = 0;
    if (GameModel::CurGameState() == GameState::defeat) winner = 1;
    wrongSide = record.wrongSide;
    // A wrong move overrides the phase reached: if seat 0 made it, the match is over and 1 - 0
    // makes seat 1 the winner. Otherwise winner stays -1 unless the phase was victory or defeat.
    if (wrongSide < 0) return;
    isOver = true;
    winner = 1 - wrongSide;
}
