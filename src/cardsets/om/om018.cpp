#include "cardmodel/SpecificCard.h"

// Ironhide Karash takes no combat damage from blows of 2 or less.
struct om018 final : SpecificCard {
    void Init() override {
        Ally("Ironhide Karash",
             {.cost = 2, .attack = 2, .health = 3, .rarity = Uncommon, .use = Shadow, .attackType = Claw});
    }
    int GetDealtDamageReduction(int damage, bool isCombatDamage) override {
        return isCombatDamage && damage < 3 && PassivesOn() ? damage : 0;
    }
};
