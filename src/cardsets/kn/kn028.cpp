#include "cardmodel/SpecificCard.h"

// Haste. Combat damage that heroes deal to Viska is reduced to 1.
struct kn028 final : SpecificCard {
    void Init() override {
        Ally(
            "Viska, The Scarlet Blade",
            {.cost = 6, .attack = 3, .health = 6, .rarity = Uncommon, .use = Human, .keywords = Haste, .unique = true});
    }
    int GetDamageReduction(Card check, int damage, Card attacker, bool isCombatDamage, AttackTypeEnum, bool) override {
        if (check != parent || !isCombatDamage || damage <= 0 || !attacker) return 0;
        return (attacker->IsHero() || attacker->IsWeapon()) && PassivesOn() ? damage - 1 : 0;
    }
};
