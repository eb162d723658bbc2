#include "cardmodel/SpecificCard.h"

// When Carniboar kills an ally in combat, Carniboar gains +1 attack and +1 health.
//
// The growth is part of the fight itself: GameModel::Attack.
struct va054 final : SpecificCard {
    void Init() override {
        Ally("Carniboar", {.cost = 2, .attack = 2, .health = 2, .rarity = Uncommon, .use = Shadow, .attackType = Claw});
    }
};
