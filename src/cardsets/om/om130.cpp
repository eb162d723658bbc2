#include "cardmodel/SpecificCard.h"

// 3: Both players discard the top card of their deck.
struct om130 final : SpecificCard {
    void Init() override { Artifact("Scythe of Fate", {.cost = 2, .rarity = Rare, .use = Neutral, .abilityCost = 3}); }
    void OnUseAbility() override {
        DiscardTopCard(MySide());
        DiscardTopCard(TheirSide());
    }
};
