#include "cardmodel/SpecificCard.h"

struct om153 final : SpecificCard {
    void Init() override {
        Hero("Carmila", {.health = 24, .use = Human | Warrior | Mage | Hunter | Priest | Rogue});
        parent->Rarity = Legendary;
        parent->UsesShadowEnergy = false;
    }
};
