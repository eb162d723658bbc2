#include "cardmodel/SpecificCard.h"

// Armor doesn't reduce the damage of Uprooted Tree.
struct va197 final : SpecificCard {
    void Init() override {
        Weapon("Uprooted Tree", {.cost = 4, .attack = 1, .durability = 5, .rarity = Rare, .use = Warrior | Vorrak});
    }
    bool ArmorCanReduceWeaponDamage() override { return !PassivesOn(); }
};
