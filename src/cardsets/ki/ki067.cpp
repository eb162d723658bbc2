#include "cardmodel/SpecificCard.h"

// When Seamarshall Garrick is summoned or joins a crew, put the top Warrior ability of your deck that costs 3 or less
// and doesn't attach to a hero into your hand, and shuffle your deck.
struct ki067 final : SpecificCard {
    void Init() override {
        Ally("Seamarshall Garrick",
             {.cost = 2, .attack = 1, .health = 5, .sub = Yari, .rarity = Uncommon, .use = Warrior, .unique = true});
    }
    void OnSummonedOrEnteredPlay(Card card) override {
        if (!IsSummoningOf(card) || !PassivesOn()) return;
        MoveToCastPosition();
        SearchDeck(IsOrder);
    }
    void AfterJoiningCrew(Card) override { SearchDeck(IsOrder); }

private:
    static bool IsOrder(Card card) {
        return card->IsAbility() && Has(card->UsableBy, Warrior) && card->CastCost < 4 &&
               (!card->IsAttachment() || AttachesToAlliesOnly(card));
    }
};
