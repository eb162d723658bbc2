#include "cardmodel/SpecificCard.h"

// Ambush.
struct va022 final : SpecificCard {
    void Init() override {
        Ally("Dirk Saber", {.cost = 2, .attack = 2, .health = 3, .rarity = Common, .use = Human, .keywords = Ambush});
    }
};
