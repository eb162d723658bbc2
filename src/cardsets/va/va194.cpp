#include "cardmodel/SpecificCard.h"

// Golden Katar doesn't lose durability when your hero defends.
//
// Fights spare its durability by its number: GameModel::Attack.
struct va194 final : SpecificCard {
    void Init() override {
        Weapon("Golden Katar", {.cost = 5, .attack = 2, .durability = 2, .rarity = Rare, .use = Hunter | Rogue});
    }
};
