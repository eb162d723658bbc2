#include "cardmodel/SpecificCard.h"

// The first time after each start of your turn that your hero fights, Wyvern Mail loses 1 less durability.
struct ki189 final : SpecificCard {
    bool hasTriggeredThisTurn = false;
    bool isFighting = false;

    void Init() override {
        Armor("Wyvern Mail", {.cost = 4, .defense = 2, .durability = 2, .rarity = Epic, .use = Neutral});
    }
    void OnTurnStart() override { hasTriggeredThisTurn = isFighting = false; }
    void OnAttackBy(Card attacker, Card target) override {
        if (FoeOf(MyHero(), attacker, target) && !hasTriggeredThisTurn) isFighting = true;
    }
    int GetExtraDurabilityLoss(Card card) override {
        if (card != parent || !isFighting) return 0;
        hasTriggeredThisTurn = true;
        isFighting = false;
        return -1;
    }
};
