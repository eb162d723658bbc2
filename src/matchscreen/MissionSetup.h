#pragma once
#include <functional>
#include <string>
#include <vector>

#include "cardmodel/Card.h"

// How a mission's match begins: "40;49,Vorrak Savage;12" is the opponent's health, then the cards that he and the
// player have in play, by id or by name. Each part may be missing.
struct MissionSetup {
    int health = 0;  // 0: as the hero has it
    std::vector<int> enemyCards, playerCards;

    static MissionSetup Read(const std::string& text);
    // Before the fight: an opponent without a hero sends the first card of his deck.
    void PrepareOpponent() const;
    // `onMade` hears of each card before it enters play.
    void PutIntoPlay(const std::function<void(Card)>& onMade) const;
};

// Who holds embermarks plays alone with foils.
std::vector<int> WithEmbermarkFoils(std::vector<int> deck, int embermarkRank);
