#include "cardsets/ki/Families.h"

// 0: Dashing Navigator joins the crew of your ship. When it joins a crew, put the top location of your deck into your
// hand and shuffle your deck.
struct ki022 final : Sailor {
    void Init() override {
        Ally("Dashing Navigator",
             {.cost = 3, .attack = 1, .health = 5, .sub = Pirate, .rarity = Uncommon, .use = Human, .abilityCost = 0});
    }
    void AfterJoiningCrew(Card) override {
        SearchDeck([](Card card) { return card->IsLocation(); });
    }
};
