#include "cardmodel/SpecificCard.h"

// Items and supports can't stop friendly allies from attacking.
struct om132 final : SpecificCard {
    void Init() override {
        Armor("Storm Coat", {.cost = 3, .defense = 1, .durability = 3, .rarity = Uncommon, .use = Rogue | Vorrak});
    }
    bool CheckCanSupportAbilitiesPreventAttack(Card check) override { return !IsMyAlly(check) || !PassivesOn(); }
};
