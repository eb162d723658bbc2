#include "cardmodel/SpecificCard.h"

// When you play a trap or a Hunter ability during your turn, Deepwood Bobcat has haste and ambush until the start of
// your next turn.
struct kn086 final : SpecificCard {
    bool hasTriggeredThisTurn = false;

    void Init() override {
        Ally("Deepwood Bobcat",
             {.cost = 4, .attack = 3, .health = 5, .sub = Wild, .rarity = Common, .use = Hunter, .attackType = Claw});
    }
    void OnBeforeCardCast(Card card, bool isAbility) override {
        const bool isHunting = card->IsA(CardSubTypeEnum::Trap) || (card->IsAbility() && Has(card->UsableBy, Hunter));
        if (isHunting && !isAbility && IsMyTurn() && PassivesOn()) hasTriggeredThisTurn = true;
    }
    bool CheckHasHaste(Card card) override { return card == parent && hasTriggeredThisTurn; }
    bool CheckHasAmbush(Card card) override { return card == parent && hasTriggeredThisTurn; }
    void OnTurnStart() override { hasTriggeredThisTurn = false; }
};
