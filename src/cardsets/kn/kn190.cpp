/*
 * Weapon with a passive attack bonus that depends on the allies beside it.
 */
#include "cardmodel/SpecificCard.h"

// Rod of Smiting has +1 attack while you have a Templar ally.
struct kn190 final : SpecificCard {
    void Init() override {
        Weapon("Rod of Smiting", {.cost = 5,
                                  .attack = 2,
                                  .durability = 4,
                                  .rarity = Uncommon,
                                  .use = Warrior | Priest,
                                  .attackType = Arcane});
    }
    int GetAttackValueChange(Card card) override {
        // Tests for presence, not number: one Templar raises the attack from 2 to 3, and further
        // ones add nothing.
        return card == parent && !MyAllies(Templar).IsEmpty() && PassivesOn() ? 1 : 0;
    }
    std::string GetPopupContentForCard(Card check) override { return AttackPopup(check); }
};
