#pragma once

#include <memory>
#include <string>

#include "core/base/Routine.h"
#include "match/GameController.h"

// Plays a side from the match's history (MatchRecord::mpHistory): the other client's moves, both sides for a spectator,
// and what the computer opponent has decided. Both clients of a match start alike and play the same tokens, so their
// matches stay alike.
class ReplayController : public GameController {
public:
    static constexpr float SECONDS_BETWEEN_TOKENS = 0.5f;

    void Update(float deltaTime) override;
    void UpdateGUI() override;

    // Plays the whole history of the record at once and without a screen, until a move is missing.
    void CatchUp();

    // Applies the next token, or the cast of a card that has been shown meanwhile. An error ends that step only.
    void ProcessCommands();
    // A card is being shown or a target being pointed at.
    bool IsBusy() const { return showingCard || drawingTargetingLines; }
    // Takes the next token from the history; empty when there is none yet.
    std::string GetNextCmd();

protected:
    // Whether the side to move can have made this move, with this card if it names one. The other client can't move our
    // cards.
    virtual bool IsPossible(const std::string& token, Card card) const;
    // A history can't be played here: the models of the clients differ. The match ends in a draw.
    void ReportSyncError(const std::string& token);

    Card showingCard;  // shown, and cast when it stands still

private:
    void Apply(const std::string& token);
    void ApplyAct(const std::string& token, Card card);
    void ApplyTarget(const std::string& token, Card card);
    void EndFinishedMatch();
    void ResendHistory();
    Routine SetTargetAnimated(Card card, Card target);

    Card castCard;
    std::string playerName;
    bool doneReplay = false;
    float buttonCountdown = 0;
    double lastPing = 0;
    double lastResend = -1e9;
    std::shared_ptr<int> life = std::make_shared<int>();  // target animations end with the controller
};
