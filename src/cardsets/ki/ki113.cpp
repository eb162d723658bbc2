#include "cardmodel/SeekCards.h"
#include "cardmodel/ThisTurn.h"

// Haste. Vorrak Strategist has -4 attack in the turn in which he is summoned. Your first Vorrak ability that costs 4
// or more each turn costs 2 less. 0: Seek a Vorrak ability that costs 4 or more.
struct ki113 final : SeekAbility {
    ThisTurn<bool> reducedAlready;

    void Init() override {
        Ally("Vorrak Strategist", {.cost = 5,
                                   .attack = 4,
                                   .health = 4,
                                   .sub = CardSubTypeEnum::Vorrak,
                                   .rarity = Rare,
                                   .use = Vorrak,
                                   .attackType = Claw,
                                   .keywords = Haste,
                                   .abilityCost = 0});
    }
    bool IsSought(Card card) const override {
        return card->IsAbility() && Has(card->UsableBy, Vorrak) && card->CastCost > 3;
    }
    void OnBeforeCardCast(Card card, bool isAbility) override {
        if (!isAbility && IsMine(card) && IsSought(card)) reducedAlready = true;
    }
    int GetSummoningCostIncrease(Card card) override {
        return !reducedAlready && IsMine(card) && IsSought(card) && PassivesOn() ? -2 : 0;
    }
    int GetAttackValueChange(Card card) override {
        return card == parent && WasSummonedThisTurn(card) && PassivesOn() ? -4 : 0;
    }
};
