#include "cardmodel/SpecificCard.h"

// Predator. Bladed Battlecat can attack twice each turn. It deals 1 more damage when it attacks an ally with a sword
// or claw attack.
struct ki014 final : SpecificCard {
    void Init() override {
        Ally("Bladed Battlecat", {.cost = 3,
                                  .attack = 2,
                                  .health = 4,
                                  .sub = Felinian,
                                  .rarity = Uncommon,
                                  .use = Human,
                                  .keywords = Predator});
    }
    bool CheckShouldExhaustAfterAttack(Card check) override {
        return check != parent || parent->AttackCount > 1 || !PassivesOn();
    }
    int GetAttackDamageIncrease(Card check, int) override {
        if (check != parent || check != GameModel::Data().Attacker || !IsAllyAttacked()) return 0;
        const AttackTypeEnum type = GameModel::Data().Target->AttackType;
        return (type == Sword || type == Claw) && PassivesOn() ? 1 : 0;
    }
};
