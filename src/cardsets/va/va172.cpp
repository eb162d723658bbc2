#include "cardmodel/SpecificCard.h"

// When an ally damages your hero, that ally loses 1 base attack.
//
// The loss of attack is part of the damage itself: OrvantaCard::Damage.
struct va172 final : SpecificCard {
    void Init() override {
        Armor("Dome of Energy",
              {.cost = 3, .defense = 2, .durability = 2, .rarity = Uncommon, .use = Mage | Elemental});
    }
};
