#include "cardmodel/SpecificCard.h"

// When your hero damages an ally in combat without killing it, return that ally to its owner's hand.
//
// The return to hand is part of the fight itself: GameModel::Attack.
struct va200 final : SpecificCard {
    void Init() override {
        Weapon("Dagger of Unmaking", {.cost = 5, .attack = 1, .durability = 4, .rarity = Epic, .use = Mage | Rogue});
    }
};
