#include "cardmodel/SpecificCard.h"

// When your hero deals combat damage to the enemy hero, put a random card from your opponent's hand into your hand.
//
// The theft is part of the fight itself: GameModel::Attack.
struct va166 final : SpecificCard {
    void Init() override {
        Armor("Night Prowler", {.cost = 5, .defense = 1, .durability = 1, .rarity = Rare, .use = Hunter | Rogue});
    }
};
