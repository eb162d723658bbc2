#include "cardmodel/SpecificCard.h"

// While Portside Siren is in a crew, your Pirate allies cost 1 less.
struct ki169 final : SpecificCard {
    void Init() override {
        Ally("Portside Siren",
             {.cost = 3, .attack = 3, .health = 4, .sub = Pirate, .rarity = Uncommon, .use = Neutral});
    }
    int CrewSummoningCostIncrease(Card card) override {
        return card->IsAlly() && card->IsA(Pirate) && IsMyTurn() ? -1 : 0;
    }
};
