#include "cardmodel/SpecificCard.h"

// Gorlak the Vicious and your weapon deal 1 more damage to allies that are attacked. When Gorlak or your hero kills an
// ally in combat, heal your hero and friendly allies for 1, and friendly allies gain +1 attack.
struct cp055 final : SpecificCard {
    void Init() override {
        Ally("Gorlak the Vicious", {.cost = 6,
                                    .attack = 2,
                                    .health = 7,
                                    .sub = Krugal,
                                    .rarity = Legendary,
                                    .use = Warrior | Hunter,
                                    .attackType = Bow,
                                    .unique = true});
    }
    void OnBeforeDamage(Card damagedCard, DamageInfo& di) override {
        if (!IsDeadlyBlow(di, parent, damagedCard) && !IsDeadlyBlow(di, MyHero(), damagedCard)) return;
        if (!PassivesOn()) return;
        Heal(MyHero(), 1);
        for (Card ally : CardList(MyAllies())) {
            if (ally == damagedCard) continue;
            Heal(ally, 1);
            ally->GainBaseAttack(1);
        }
    }
    int GetAttackDamageIncrease(Card check, int) override {
        return (check == parent || check == MyWeapon()) && IsAllyAttacked() && PassivesOn() ? 1 : 0;
    }
};
