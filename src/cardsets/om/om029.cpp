#include "cardmodel/SpecificCard.h"

// When a player uses shadow energy, Io Void Leviathan gains +1 attack and +1 health.
struct om029 final : SpecificCard {
    void Init() override {
        Ally("Io Void Leviathan",
             {.cost = 5, .attack = 2, .health = 5, .rarity = Rare, .use = Shadow, .attackType = Electric});
    }
    void OnUsedShadowEnergy(Card) override {
        if (parent->CurHealth > 0 && PassivesOn()) Gain(parent, 1, 1);
    }
};
