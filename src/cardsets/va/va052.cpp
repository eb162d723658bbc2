/*
 * Sets up a plain ally whose one special rule is a keyword.
 */
#include "cardmodel/SpecificCard.h"

// Defender.
struct va052 final : SpecificCard {
    void Init() override {
        Ally("Dark Flayer",
             {.cost = 2, .attack = 2, .health = 2, .rarity = Uncommon, .use = Shadow, .keywords = Defender});
    }
};
