#include "cardmodel/SpecificCard.h"

// Haste.
struct va025 final : SpecificCard {
    void Init() override {
        Ally("Kristoffer Wyld",
             {.cost = 1, .attack = 1, .health = 1, .rarity = Common, .use = Human, .keywords = Haste});
    }
};
