#include "cardmodel/SpecificCard.h"

// Frosted Urigon can't be frozen and takes no Ice damage. Allies that it damages in combat are frozen for 1 turn.
struct om050 final : SpecificCard {
    void Init() override {
        Ally("Frosted Urigon", {.cost = 5, .attack = 3, .health = 6, .rarity = Rare, .use = Mage, .attackType = Ice});
    }
    bool CanBeFrozen() override { return !PassivesOn(); }
    int GetDamageReduction(Card check, int damage, Card, bool, AttackTypeEnum damageType, bool) override {
        return check == parent && damageType == Ice && PassivesOn() ? damage : 0;
    }
    void OnBeforeDamage(Card damagedCard, DamageInfo& di) override {
        if (di.Source != parent || damagedCard == parent || !damagedCard->IsAlly()) return;
        if (di.IsCombatDamage && di.Damage != 0 && PassivesOn()) damagedCard->Freeze(1);
    }
};
