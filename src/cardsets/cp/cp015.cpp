/*
 * Sets up a Wild ally from its numbers alone: Init is the only override, and Ambush comes from the
 * keyword passed to Ally.
 */
#include "cardmodel/SpecificCard.h"

// Ambush.
struct cp015 final : SpecificCard {
    void Init() override {
        Ally("Forest Serpent", {.cost = 3,
                                .attack = 2,
                                .health = 4,
                                .sub = Wild,
                                .rarity = Common,
                                .use = Neutral,
                                .attackType = Claw,
                                .keywords = Ambush});
    }
};
