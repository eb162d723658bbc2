#include "cardsets/ki/Families.h"

// Predator. When Felinian Champion enters play, reveal the top card of your deck. If it is a Felinian ally, discard it
// and destroy the enemy ally that costs the least. Otherwise shuffle your deck.
struct ki017 final : FelinianSeer {
    void Init() override {
        Ally(
            "Felinian Champion",
            {.cost = 6, .attack = 4, .health = 6, .sub = Felinian, .rarity = Rare, .use = Human, .keywords = Predator});
    }
    void OnSummonedOrEnteredPlay(Card card) override {
        if (card == parent && PassivesOn() && FindsFelinian()) DealDamage(AI_PickCheapest(TheirAllies()), 99);
    }
};
