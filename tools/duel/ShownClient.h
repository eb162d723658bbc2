#pragma once

#include <string>

#include "Duel.h"
#include "match/MoveSteps.h"
#include "match/ReplayController.h"

// A client with a match screen that shows nothing: the match takes its time there. Deaths, attacks and card effects are
// spread over frames, input is blocked meanwhile, and the history is replayed as on a player's machine.
class ShownClient : public MatchScreen {
public:
    ShownClient(const std::array<MatchSetup::Deck, 2>& decks, int matchId, OwnerSideEnum first, OwnerSideEnum begins);
    ~ShownClient() override { CoroutineManager::StopAll(); }

    void Receive(const std::string& token) { duel.record.mpHistory += token; }
    // Runs frames until everything received has been played and the phase is reached; false when that never happens.
    bool PlayUntil(GameState::GameStateType phase);
    GameModel::Scope Current() { return duel.Current(); }

private:
    void Frame(float seconds);
    bool IsQuiet() const;
    void BlockInput(float seconds) override;
    void StartAttack(Card attacker) override { MoveSteps::StartAttack(attacker); }
    bool ShowAttack(const AttackShow& attack) override;

    Duel duel;
    ReplayController replay;
};
