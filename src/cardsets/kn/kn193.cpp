#include "cardmodel/SpecificCard.h"

// Abilities of allies and armor don't reduce the combat damage of your hero's attacks.
struct kn193 final : SpecificCard {
    void Init() override {
        Weapon("War Flail", {.cost = 5, .attack = 2, .durability = 4, .rarity = Rare, .use = Warrior | Priest});
    }
    bool AllyAndArmorAbilitiesCanReduceDamage() override { return !PassivesOn(); }
};
