#include "cardmodel/SpecificCard.h"

// While your hero has 3 or more shadow energy, your Elemental allies and abilities cost 1 less during your turn. This
// also works while Fluxor the Arcstorm is in a crew.
struct ki127 final : SpecificCard {
    void Init() override {
        Ally("Fluxor the Arcstorm", {.cost = 2,
                                     .attack = 1,
                                     .health = 5,
                                     .rarity = Uncommon,
                                     .use = Elemental,
                                     .attackType = Electric,
                                     .unique = true});
    }
    int GetSummoningCostIncrease(Card card) override {
        return card != parent && PassivesOn() ? CrewSummoningCostIncrease(card) : 0;
    }
    int CrewSummoningCostIncrease(Card card) override {
        const bool isElemental = (card->IsAlly() || card->IsAbility()) && Has(card->UsableBy, Elemental);
        return isElemental && IsMyTurn() && MyHero()->ShadowEnergy > 2 ? -1 : 0;
    }
};
