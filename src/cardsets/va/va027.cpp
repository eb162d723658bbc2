#include "cardmodel/SpecificCard.h"

// Protector.
struct va027 final : SpecificCard {
    void Init() override {
        Ally("Birgitte Skullborn",
             {.cost = 1, .attack = 0, .health = 2, .rarity = Common, .use = Human, .keywords = Protector});
    }
};
