/*
 * A weapon that also answers ambush checks for its hero, but only while PassivesOn holds.
 */
#include "cardmodel/SpecificCard.h"

// Your hero has ambush.
struct va103 final : SpecificCard {
    void Init() override {
        Weapon("Throwing Knife",
               {.cost = 2, .attack = 2, .durability = 2, .rarity = Common, .use = Rogue, .keywords = Ambush});
    }
    bool CheckHasAmbush(Card card) override { return card == MyHero() && PassivesOn(); }
};
