#include "cardmodel/SpecificCard.h"

// When your hero deals combat damage, Berserker's Edge gains +1 attack.
struct va183 final : SpecificCard {
    void Init() override {
        Weapon("Berserker's Edge", {.cost = 5, .attack = 1, .durability = 4, .rarity = Rare, .use = Warrior});
    }
    void OnAttackDamage(Card attacker, Card) override {
        if (attacker == MyHero() && PassivesOn()) parent->GainBaseAttack(1);
    }
};
