#include "cardmodel/SpecificCard.h"

// When an ally is destroyed, Mournblade gains +1 attack, up to 5 attack.
struct va181 final : SpecificCard {
    void Init() override {
        Weapon("Mournblade", {.cost = 5, .attack = 0, .durability = 4, .rarity = Rare, .use = Warrior | Priest});
    }
    void OnDestroyed(Card card, OwnerSideEnum) override {
        if (card->IsAlly() && parent->Attack <= 4 && PassivesOn()) parent->GainBaseAttack(1);
    }
};
