/*
 * Two passives keyed to ability damage: one softens it on this card, the other turns a turn-wide
 * flag into 1 attack.
 */
#include "cardmodel/SpecificCard.h"

// Ability damage to Tempest Runebearer is reduced by 1. Has +1 attack during turns in which ability damage was dealt.
struct tz066 final : SpecificCard {
    void Init() override {
        Ally("Tempest Runebearer",
             {.cost = 3, .attack = 2, .health = 5, .rarity = Common, .use = Mage, .attackType = Electric});
    }
    int GetAttackValueChange(Card card) override {
        return card == parent && GameModel::Data().AbilityDamageWasDealtThisTurn && PassivesOn() ? 1 : 0;
    }
    // Runs for damage to other cards too, since the bonus depends on the flag and not on who was
    // hit.
    void OnBeforeDamage(Card, DamageInfo&) override { parent->UpdateAttack(); }
    // Damage counts as ability damage when it is not combat damage; HealthReduction is excepted
    // and goes through in full.
    int GetDamageReduction(Card check, int, Card, bool isCombatDamage, AttackTypeEnum damageType, bool) override {
        return check == parent && !isCombatDamage && damageType != AttackTypeEnum::HealthReduction && PassivesOn() ? 1
                                                                                                                   : 0;
    }
    std::string GetPopupContentForCard(Card check) override { return AttackPopup(check); }
};
