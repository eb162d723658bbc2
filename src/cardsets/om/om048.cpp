#include "cardmodel/SpecificCard.h"

// Electric damage that your cards deal to enemies is increased by 1. Electric damage to your cards is reduced by 1.
struct om048 final : SpecificCard {
    void Init() override { Artifact("Voltar's Ring", {.cost = 4, .rarity = Uncommon, .use = Mage}); }
    int GetAttackDamageIncrease(Card check, int) override { return Sparks(check, GameModel::Data().Target); }
    int GetDefendDamageIncrease(Card check, int) override { return Sparks(check, GameModel::Data().Attacker); }
    int GetDamageReduction(Card check, int, Card, bool isCombatDamage, AttackTypeEnum damageType, bool) override {
        if (damageType != Electric || !PassivesOn()) return 0;
        return IsMine(check) ? 1 : isCombatDamage ? 0 : -1;
    }

private:
    int Sparks(Card fighter, Card foe) const {
        return fighter->AttackType == Electric && foe && !IsMine(foe) && PassivesOn() ? 1 : 0;
    }
};
