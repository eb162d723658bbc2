#pragma once
#include <memory>
#include <string>

#include "../duel/Duel.h"
#include "Hand.h"
#include "engine/ui/Driver.h"
#include "match/ReplayController.h"

// The other player's client. It needs no time.
class Opponent {
public:
    Opponent(const std::array<MatchSetup::Deck, 2>& decks, int id, OwnerSideEnum first, Player::Random& random);
    void Play(std::string& history);  // reads what is new there, and answers with his moves
    bool IsOver() const { return duel.model->gameState.IsOver(); }
    GameModel::Scope Current() { return duel.Current(); }

private:
    Duel duel;
    ReplayController replay;
    std::unique_ptr<Player> player;
};

// A match of two players, of whom one sits at the real match screen. Without a server: the moves go from client to
// client as the server would hand them on. Throws when the match stands still, when the clients differ, and when the
// server's judge doesn't confirm it.
class ScreenMatch {
public:
    ScreenMatch(const std::array<MatchSetup::Deck, 2>& decks, int id, Player::Random& random);
    ~ScreenMatch();
    void Play();

private:
    void Frame();
    void ComeBack();
    void MustGoOn();
    void CompareClients();
    void Confirm();

    const std::array<MatchSetup::Deck, 2>& decks;
    const int id;
    Player::Random& random;
    engine::Driver driver;
    const OwnerSideEnum first;  // the side of the first-named player, as the screen names it
    Opponent opponent;
    Hand hand;
    std::string lastState;
    double lastChange = 0;  // of it, or when the player could do something: Clock::RealTime
};
