#include "cardmodel/SpecificCard.h"

// Stealth.
struct va029 final : SpecificCard {
    void Init() override {
        Ally("Erika Shadowhunter",
             {.cost = 5, .attack = 4, .health = 3, .rarity = Uncommon, .use = Human, .keywords = Stealth});
    }
};
