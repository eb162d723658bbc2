/*
 * Sets up a Wild ally that has no reactions of its own; Stealth is just a keyword among the values
 * passed to Ally.
 */
#include "cardmodel/SpecificCard.h"

// Stealth.
struct cp017 final : SpecificCard {
    void Init() override {
        Ally("Cave Spider", {.cost = 2,
                             .attack = 1,
                             .health = 2,
                             .sub = Wild,
                             .rarity = Common,
                             .use = Neutral,
                             .attackType = Claw,
                             .keywords = Stealth});
    }
};
