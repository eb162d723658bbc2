#include "cardmodel/SpecificCard.h"

// When your hero kills an ally in combat with a blade or claws, ready Phaedon Barbarian.
struct cp009 final : SpecificCard {
    void Init() override {
        Ally("Phaedon Barbarian", {.cost = 4, .attack = 4, .health = 4, .rarity = Uncommon, .use = Shadow});
    }
    void OnBeforeDamage(Card damagedCard, DamageInfo& di) override {
        Card weapon = MyWeapon();
        if (!weapon || (weapon->AttackType != Sword && weapon->AttackType != Claw)) return;
        if (IsDeadlyBlow(di, MyHero(), damagedCard) && PassivesOn()) parent->MakeReadied();
    }
};
