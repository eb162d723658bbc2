#include "cardsets/ki/Families.h"

// 1: Devious Deckhand joins the crew of your ship. When he joins a crew, put the top card of your opponent's deck into
// your hand.
struct ki167 final : Sailor {
    void Init() override {
        Ally("Devious Deckhand",
             {.cost = 3, .attack = 2, .health = 5, .sub = Pirate, .rarity = Common, .use = Neutral, .abilityCost = 1});
    }
    void AfterJoiningCrew(Card) override { StealTopCard(MySide()); }
};
