#include "cardmodel/SpecificCard.h"

// Damage to your other allies is reduced by 2, except in combat. Kyberian Elite deals 2 more damage in combat with
// heroes.
struct ki048 final : SpecificCard {
    void Init() override {
        Ally("Kyberian Elite", {.cost = 5, .attack = 3, .health = 6, .sub = Kyberian, .rarity = Rare, .use = Shadow});
    }
    int GetDamageReduction(Card check, int, Card, bool isCombatDamage, AttackTypeEnum, bool) override {
        return !isCombatDamage && check != parent && IsMyAlly(check) && PassivesOn() ? 2 : 0;
    }
    int GetAttackDamageIncrease(Card check, int) override { return Humbles(check, GameModel::Data().Target); }
    int GetDefendDamageIncrease(Card check, int) override { return Humbles(check, GameModel::Data().Attacker); }

private:
    int Humbles(Card striker, Card foe) const {
        return striker == parent && foe && foe->IsHero() && PassivesOn() ? 2 : 0;
    }
};
