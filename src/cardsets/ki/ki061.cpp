#include "cardmodel/SpecificCard.h"

// When Unarmed Brawler enters play, draw a card for each player who has no items.
struct ki061 final : SpecificCard {
    void Init() override {
        Ally("Unarmed Brawler", {.cost = 5, .attack = 3, .health = 6, .rarity = Uncommon, .use = Warrior});
    }
    void OnSummonedOrEnteredPlay(Card card) override {
        if (card != parent || !PassivesOn()) return;
        for (OwnerSideEnum side : {MySide(), TheirSide()})
            if (!Any(GameModel::Items(side), [](Card item) { return item->IsItem(); })) Draw();
    }
};
