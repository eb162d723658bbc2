#include "cardmodel/SpecificCard.h"

// Combat damage from allies with blades or claws to Layarian Knight is reduced by 1.
struct cp007 final : SpecificCard {
    void Init() override {
        Ally("Layarian Knight", {.cost = 2, .attack = 2, .health = 3, .rarity = Uncommon, .use = Human});
    }
    int GetDamageReduction(Card check, int, Card attacker, bool isCombatDamage, AttackTypeEnum, bool) override {
        if (check != parent || !isCombatDamage || !attacker || attacker->IsHero() || attacker->IsWeapon()) return 0;
        return (attacker->AttackType == Sword || attacker->AttackType == Claw) && PassivesOn() ? 1 : 0;
    }
};
