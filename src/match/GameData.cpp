#include "match/GameData.h"

#include <algorithm>

int TurnData::HealthGainedThisTurn(Card card) const {
    auto found = std::ranges::find(CardHealthGainedThisTurn, card, &std::pair<Card, int>::first);
    return found == CardHealthGainedThisTurn.end() ? 0 : found->second;
}

void TurnData::AddHealthGained(Card card, int amount) {
    auto found = std::ranges::find(CardHealthGainedThisTurn, card, &std::pair<Card, int>::first);
    if (found == CardHealthGainedThisTurn.end())
        CardHealthGainedThisTurn.emplace_back(card, amount);
    else
        found->second += amount;
}

void GameData::EndTurn(int turnCounter) {
    static_cast<TurnData&>(*this) = TurnData();
    ++TurnsEnded;
    if (turnCounter % 2 != 0) ShuffledDeckThisTurn = {};
}
