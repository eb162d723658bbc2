#include "cardmodel/SpecificCard.h"

// When an enemy ally is destroyed, Chains of Torment gains +1 attack.
struct kn196 final : SpecificCard {
    void Init() override {
        Weapon("Chains of Torment", {.cost = 5, .attack = 1, .durability = 5, .rarity = Rare, .use = Rogue | Vorrak});
    }
    void OnDestroyed(Card card, OwnerSideEnum beforeDestroyedOwnerSide) override {
        if (card->IsAlly() && beforeDestroyedOwnerSide != MySide() && PassivesOn()) parent->GainBaseAttack(1);
    }
};
