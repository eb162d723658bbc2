#pragma once

#include <string>

#include "Duel.h"
#include "match/MoveSteps.h"
#include "match/ReplayController.h"

// A client with a match screen that shows nothing: the match takes its time there. Deaths, attacks and card effects are
// spread over frames, input is blocked meanwhile. The Player side moves as by a player's hand, the Enemy side as its
// history is replayed.
class ShownClient : public MatchScreen {
public:
    ShownClient(const std::array<MatchSetup::Deck, 2>& decks, int matchId, OwnerSideEnum first, OwnerSideEnum begins);
    ~ShownClient() override { CoroutineManager::StopAll(); }

    void Receive(const std::string& token) { duel.record.mpHistory += token; }
    // Runs frames until everything received has been played and the phase is reached; false when that never happens.
    bool PlayUntil(GameState::GameStateType phase);
    // What it has received and not played yet.
    std::string NextMoves() const {
        return duel.record.mpHistory.substr(static_cast<std::size_t>(duel.record.mpTurnIndex));
    }
    // Plays everything received, and some frames later the player's time is up: answers with what he does then.
    std::string RunOutOfTime(int frames);
    GameModel::Scope Current() { return duel.Current(); }

private:
    void Frame(float seconds);
    bool IsBlocked() const;
    bool IsQuiet() const;
    bool IsTimeForNext() const;
    void BlockInput(float seconds) override;
    void CancelTargeting() override;
    void StartAttack(Card attacker) override { MoveSteps::StartAttack(attacker); }
    bool ShowAttack(const AttackShow& attack) override;
    void ShowDeck(OwnerSideEnum side, Card abilityCard) override;
    void CloseDeck() override { openPile.Clear(); }
    void CloseGraveyard() override { openPile.Clear(); }
    void MoveByHand();
    void Look();

    Duel duel;
    ReplayController replay;
    CardList openPile;  // the deck or graveyard that the player looks through
};
