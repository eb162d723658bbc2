#include "cardmodel/SpecificCard.h"

// When your hero is damaged, draw a card.
//
// The draw is part of the damage itself: OrvantaCard::Damage.
struct va177 final : SpecificCard {
    void Init() override {
        Armor("Twice Enchanted Robe", {.cost = 4, .defense = 1, .durability = 4, .rarity = Rare, .use = Mage | Priest});
    }
};
