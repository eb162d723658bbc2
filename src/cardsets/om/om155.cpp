#include "cardmodel/SpecificCard.h"

// Your hero costs 1 less.
struct om155 final : SpecificCard {
    void Init() override {
        Ally("Soulbound Angel", {.cost = 5, .attack = 0, .health = 10, .rarity = Legendary, .use = Neutral});
    }
    int GetSummoningCostIncrease(Card card) override { return card == MyHero() ? -1 : 0; }
};
