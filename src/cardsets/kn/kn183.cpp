/*
 * Weapon that grows stronger on its last point of durability.
 */
#include "cardmodel/SpecificCard.h"

// Wooden Spear has +2 attack while it has exactly 1 durability.
struct kn183 final : SpecificCard {
    void Init() override {
        Weapon("Wooden Spear", {.cost = 3, .attack = 1, .durability = 3, .rarity = Common, .use = Neutral});
    }
    int GetAttackValueChange(Card card) override {
        // At 3 or 2 durability the attack stays 1; at exactly 1 it becomes 1 + 2 = 3.
        return card == parent && parent->Durability == 1 && PassivesOn() ? 2 : 0;
    }
    std::string GetPopupContentForCard(Card check) override { return AttackPopup(check); }
};
