/*
 * Reacts to its own destruction by strengthening the weapon, if there is one.
 */
#include "cardmodel/SpecificCard.h"

// When Moonlight Bracers is destroyed, your weapon gains +2 durability.
struct va174 final : SpecificCard {
    void Init() override {
        Armor("Moonlight Bracers",
              {.cost = 3, .defense = 2, .durability = 2, .rarity = Uncommon, .use = Hunter | Vorrak});
    }
    void OnDestroyed(Card card, OwnerSideEnum) override {
        if (card != parent || !PassivesOn()) return;
        if (Card weapon = MyWeapon()) {
            // The field is changed directly, from 1 to 3 for example, so UpdateDurability has to
            // follow.
            weapon->Durability += 2;
            weapon->UpdateDurability(false);
        }
    }
};
