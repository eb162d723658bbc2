#include "cardmodel/SpecificCard.h"

// Steadfast. Skyra, Dalton's Enforcer costs 2 less if your deck was shuffled twice or more this turn. When Dalton,
// Outlaw Mastermind enters play on your side, ready Skyra.
struct cp034 final : SpecificCard {
    void Init() override {
        Ally("Skyra, Dalton's Enforcer",
             {.cost = 6, .attack = 4, .health = 6, .sub = Outlaw, .rarity = Epic, .use = Neutral, .unique = true});
    }
    bool CheckHasSteadfast(Card check) override { return check == parent; }
    int GetSummoningCostIncrease(Card card) override { return card == parent && ShufflesThisTurn() >= 2 ? -2 : 0; }
    void OnSummonedOrEnteredPlay(Card card) override {
        if (IsMine(card) && card->IsCardNumber(44, CardSet::Campaign)) parent->MakeReadied();
    }
};
