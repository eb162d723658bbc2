#include "cardmodel/SpecificCard.h"

struct om154 final : SpecificCard {
    void Init() override {
        Ally("Carmila", {.cost = 100,
                         .attack = 0,
                         .health = 24,
                         .rarity = Legendary,
                         .use = Shadow | Warrior | Mage | Hunter | Vorrak | Elemental});
    }
};
