#pragma once

#include "cardmodel/Card.h"
#include "cardmodel/CardEnums.h"

// One damage on its way to a card. Hooks asked before it may change its type; the amount is settled by then.
struct DamageInfo {
    int Damage = 0;
    float Delay = 0;
    Card Source;
    bool IsCombatDamage = false;
    bool IsCantBeReduced = false;
    AttackTypeEnum DamageType = AttackTypeEnum::Sword;
};
