#include "cardmodel/SpecificCard.h"

// When shadow energy is used during your opponent's turn, your opponent discards a random card.
struct om077 final : SpecificCard {
    void Init() override {
        Ally("Lyra Blackrose",
             {.cost = 4, .attack = 3, .health = 5, .sub = Outlaw, .rarity = Rare, .use = Rogue, .unique = true});
    }
    void OnUsedShadowEnergy(Card) override {
        if (!IsMyTurn() && PassivesOn()) DiscardAtRandom(TheirSide());
    }
};
