/*
 * Prices other Vorrak allies one lower until the first of them is cast. The cost query and the
 * cast hook share one flag and one test, IsReduced, so the card that gets the discount is also the
 * kind that spends it.
 */
#include "cardmodel/SpecificCard.h"
#include "cardmodel/ThisTurn.h"

// Ambush. If your hero isn't Vorrak, the first other Vorrak ally you summon each turn costs 1 less.
struct tz026 final : SpecificCard {
    ThisTurn<bool> reducedAlready;

    void Init() override {
        Ally("Wildfang, Vorrak Renegade", {.cost = 3,
                                           .attack = 2,
                                           .health = 5,
                                           .sub = CardSubTypeEnum::Vorrak,
                                           .rarity = Epic,
                                           .use = Shadow,
                                           .attackType = Claw,
                                           .keywords = Ambush,
                                           .unique = true});
    }
    int GetSummoningCostIncrease(Card card) override {
        return !reducedAlready && IsReduced(card) && !Has(MyHero()->UsableBy, Vorrak) && PassivesOn() ? -1 : 0;
    }
    // Neither the hero nor PassivesOn is asked here, so a matching ally cast at full price still
    // counts as the first.
    void OnBeforeCardCast(Card card, bool) override {
        if (IsReduced(card)) reducedAlready = true;
    }

private:
    bool IsReduced(Card card) const { return card != parent && IsMyAlly(card) && card->IsA(CardSubTypeEnum::Vorrak); }
};
