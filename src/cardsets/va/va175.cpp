/*
 * Answers the protector query with true for its own hero alone, and just while passives are on.
 */
#include "cardmodel/SpecificCard.h"

// Your hero has protector.
struct va175 final : SpecificCard {
    void Init() override {
        Armor("Mocking Armor", {.cost = 5, .defense = 4, .durability = 2, .rarity = Rare, .use = Warrior | Elemental});
    }
    bool CheckIsProtector(Card checkCard) override { return checkCard == MyHero() && PassivesOn(); }
};
