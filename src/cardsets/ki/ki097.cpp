/*
 * Gives your side an attack bonus and damage reduction. The rules sit in the two Crew methods, and
 * the ordinary methods forward to them only while passives are on, so a change to a Crew method
 * affects both uses.
 */
#include "cardmodel/SpecificCard.h"

// Friendly Templar allies have +1 attack. Damage to your other Priest allies is reduced by 1. These also work while
// Godrich Lightward is in a crew.
struct ki097 final : SpecificCard {
    void Init() override {
        Ally("Godrich Lightward", {.cost = 3,
                                   .attack = 2,
                                   .health = 4,
                                   .sub = Templar,
                                   .rarity = Uncommon,
                                   .use = Priest,
                                   .attackType = Arcane,
                                   .unique = true});
    }
    int GetDamageReduction(Card check, int damage, Card attacker, bool isCombatDamage, AttackTypeEnum type,
                           bool isNegativeEffectDamage) override {
        return PassivesOn() ? CrewDamageReduction(check, damage, attacker, isCombatDamage, type, isNegativeEffectDamage)
                            : 0;
    }
    int CrewDamageReduction(Card check, int, Card, bool, AttackTypeEnum, bool) override {
        // The reduction is a flat 1 whatever the damage, and the card itself is left out.
        return check != parent && IsMyAlly(check) && Has(check->UsableBy, Priest) ? 1 : 0;
    }
    int GetAttackValueChange(Card card) override { return PassivesOn() ? CrewAttackValueChange(card) : 0; }
    // Here the card isn't left out: as a Templar in play it raises its own attack from 2 to 3.
    int CrewAttackValueChange(Card card) override { return IsMyAlly(card) && card->IsA(Templar) ? 1 : 0; }
};
