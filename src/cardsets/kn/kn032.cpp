#include "cardmodel/SpecificCard.h"

// All damage to Fortified Wisp is reduced by 2. When it kills an enemy ally in combat, Fortified Wisp gains +1 attack.
struct kn032 final : SpecificCard {
    void Init() override {
        Ally("Fortified Wisp", {.cost = 4,
                                .attack = 1,
                                .health = 4,
                                .sub = Homunculus,
                                .rarity = Rare,
                                .use = Human,
                                .attackType = Electric});
    }
    int GetDamageReduction(Card check, int, Card, bool, AttackTypeEnum, bool) override {
        return check == parent && PassivesOn() ? 2 : 0;
    }
    void OnBeforeDamage(Card damagedCard, DamageInfo& di) override {
        if (IsDeadlyBlow(di, parent, damagedCard) && !IsMine(damagedCard) && PassivesOn()) parent->GainBaseAttack(1);
    }
};
