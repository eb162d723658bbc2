#include "cardmodel/SpecificCard.h"

// Your hero has defender. Guardian's Oath deals 1 more damage when your hero defends.
struct va186 final : SpecificCard {
    void Init() override {
        Weapon("Guardian's Oath",
               {.cost = 5, .attack = 1, .durability = 5, .rarity = Rare, .use = Hunter, .attackType = Bow});
    }
    void OnCast() override {
        SpecificCard::OnCast();
        DoNewEffect(holyBuff, MyHero());
    }
    bool CheckIsDefender(Card checkCard, Card) override { return checkCard == MyHero() && PassivesOn(); }
    int GetDefendDamageIncrease(Card check, int) override { return check == parent && PassivesOn() ? 1 : 0; }
};
