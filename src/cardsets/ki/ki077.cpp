#include "cardmodel/SpecificCard.h"

// Steadfast. Ice damage to enemy allies is increased by 1. Enemy allies have -3 attack in the turn in which they are
// summoned. These also work while Martessa Frostwave is in a crew.
struct ki077 final : SpecificCard {
    void Init() override {
        Ally("Martessa Frostwave",
             {.cost = 3, .attack = 2, .health = 5, .rarity = Uncommon, .use = Mage, .attackType = Ice, .unique = true});
    }
    bool CheckHasSteadfast(Card check) override { return check == parent && PassivesOn(); }
    int GetDamageReduction(Card check, int damage, Card attacker, bool isCombatDamage, AttackTypeEnum type,
                           bool isNegativeEffectDamage) override {
        return PassivesOn() ? CrewDamageReduction(check, damage, attacker, isCombatDamage, type, isNegativeEffectDamage)
                            : 0;
    }
    int CrewDamageReduction(Card check, int, Card, bool, AttackTypeEnum type, bool) override {
        return type == Ice && check->IsAlly() && !IsMine(check) ? -1 : 0;
    }
    int GetAttackValueChange(Card card) override { return PassivesOn() ? CrewAttackValueChange(card) : 0; }
    int CrewAttackValueChange(Card card) override {
        return card->IsAlly() && !IsMine(card) && card->JustSummoned ? -3 : 0;
    }
};
