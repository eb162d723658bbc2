#include "cardmodel/SpecificCard.h"

// Masked Bandit deals 1 more damage when it attacks. At the end of your turn, if it is damaged, shuffle it into its
// owner's deck.
struct cp023 final : SpecificCard {
    void Init() override {
        Ally("Masked Bandit", {.cost = 2, .attack = 1, .health = 4, .sub = Outlaw, .rarity = Common, .use = Neutral});
    }
    int GetAttackDamageIncrease(Card check, int) override { return check == parent && PassivesOn() ? 1 : 0; }
    void OnTurnEnd() override {
        if (parent->IsDamaged() && PassivesOn()) ShuffleAllyIntoItsOwnersDeck(parent);
    }
};
