/*
 * Reveals the enemy hand to its owner's side and makes some traps cheaper, both only while
 * passives are on.
 */
#include "cardmodel/SpecificCard.h"

// You see your opponent's hand. Your traps that cost 3 cost 1 less.
struct va090 final : SpecificCard {
    void Init() override { Artifact("Tracking Gear", {.cost = 2, .rarity = Common, .use = Hunter}); }
    bool CanCast() override { return OncePerSide(); }
    int GetSummoningCostIncrease(Card card) override {
        // Exactly 3 is required: such a trap costs 2, while others keep their cost.
        return card->IsA(CardSubTypeEnum::Trap) && card->CastCost == 3 && IsMine(card) && PassivesOn() ? -1 : 0;
    }
    bool CanViewEnemyHand(OwnerSideEnum checkSide) override { return checkSide == MySide() && PassivesOn(); }
    float AI_ActionScore() override { return CanCast() ? 100 : -100; }
};
