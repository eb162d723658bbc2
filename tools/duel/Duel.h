#pragma once

#include <array>
#include <memory>
#include <string>

#include "Player.h"
#include "match/GameController.h"
#include "match/GameModel.h"
#include "match/MatchSetup.h"

// One match without a screen.
class Duel {
public:
    // `first` names the first-named player's side, `begins` the side that has the first turn.
    Duel(const std::array<MatchSetup::Deck, 2>& decks, int matchId, OwnerSideEnum first, OwnerSideEnum begins);

    // Two priests who only heal themselves outlast their decks for ever.
    static constexpr int MOST_TURNS = 400;

    // Plays on until the match is over or has lasted too long, and records the moves.
    void Play(Player& player, Player& enemy, void (*beforeMove)(const std::string& token) = nullptr);

    // Everything below works on this match; it is current while the returned object lives.
    GameModel::Scope Current() { return GameModel::Scope(*model); }

    static bool IsOver() { return GameModel::Model().gameState.IsOver(); }
    // A side must decide; otherwise the match needs time.
    static bool WaitsForMove();
    // Nothing is half done: no target is missing, no second part is queued.
    static bool IsAtRest();
    static void PassTime();

    // Applies a token as the local player's hand would. It isn't recorded.
    static void Apply(const std::string& token);
    // The token in plain words; before it is applied.
    static std::string InWords(const std::string& token);

    MatchRecord record;
    std::unique_ptr<GameModel> model;
};
