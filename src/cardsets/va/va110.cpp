/*
 * An ally with no code of its own; its keywords are combined flags.
 */
#include "cardmodel/SpecificCard.h"

// Ambush, stealth.
struct va110 final : SpecificCard {
    void Init() override {
        Ally("Nightshade",
             {.cost = 2, .attack = 1, .health = 2, .rarity = Common, .use = Rogue, .keywords = Stealth | Ambush});
    }
};
