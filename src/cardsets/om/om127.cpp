#include "cardmodel/SpecificCard.h"

// Allies and items that cost 5 or more cost 1 more.
struct om127 final : SpecificCard {
    void Init() override { Artifact("Toll Bridge", {.cost = 2, .rarity = Common, .use = Neutral}); }
    int GetSummoningCostIncrease(Card card) override {
        return (card->IsAlly() || card->IsItem()) && card->CastCost > 4 && PassivesOn() ? 1 : 0;
    }
};
