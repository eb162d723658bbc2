#include "cardmodel/SpecificCard.h"

// When Winged Redeemer is summoned, exile an enemy support. When it enters play, if you have no cards in hand, draw a
// card.
struct cp027 final : SpecificCard {
    void Init() override {
        Ally("Winged Redeemer",
             {.cost = 5, .attack = 2, .health = 7, .rarity = Rare, .use = Neutral, .attackType = Claw});
    }
    int NumberOfTargets() override { return TargetsIfAny(); }
    CardList GetTargets() override {
        return Where(GameModel::EnemyItems(), [](Card item) { return item->IsSupport(); });
    }
    void OnCast() override {
        GameModel::AddAlly(parent, true);
        if (Card support = FirstTarget()) GameModel::Exile(support, true, false);
    }
    void OnSummonedOrEnteredPlay(Card card) override {
        if (card == parent && GameModel::Hand(MySide()).IsEmpty() && PassivesOn()) Draw();
    }
};
