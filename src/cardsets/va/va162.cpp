#include "cardmodel/SpecificCard.h"

// Cards that attack your hero are frozen for 1 turn.
//
// The cold is part of the fight itself: GameModel::Attack.
struct va162 final : SpecificCard {
    void Init() override {
        Armor("Snow Sapphire", {.cost = 6, .defense = 2, .durability = 4, .rarity = Rare, .use = Warrior | Mage});
    }
};
