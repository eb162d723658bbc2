#include "cardmodel/SpecificCard.h"

// When Saltfang the Tidehunter is summoned or joins a crew, put the top Vorrak ally of your deck that costs 6 or more
// into your hand, and shuffle your deck.
struct ki117 final : SpecificCard {
    void Init() override {
        Ally("Saltfang the Tidehunter", {.cost = 3,
                                         .attack = 3,
                                         .health = 5,
                                         .sub = CardSubTypeEnum::Vorrak,
                                         .rarity = Uncommon,
                                         .use = Vorrak,
                                         .attackType = Claw,
                                         .unique = true});
    }
    void OnSummonedOrEnteredPlay(Card card) override {
        if (!IsSummoningOf(card) || !PassivesOn()) return;
        MoveToCastPosition();
        SearchDeck(IsBigFish);
    }
    void AfterJoiningCrew(Card) override { SearchDeck(IsBigFish); }

private:
    static bool IsBigFish(Card card) {
        return card->IsAlly() && (Has(card->UsableBy, Vorrak) || card->IsA(CardSubTypeEnum::Vorrak)) &&
               card->CastCost > 5;
    }
};
