#include "cardmodel/SpecificCard.h"

// Attach to your weapon. Allies that your hero damages in combat are frozen for 2 turns. If one was already frozen,
// deal 2 Ice damage to it.
struct om042 final : SpecificCard {
    void Init() override { Attachment("Kelvin's Charm", {.cost = 3, .rarity = Common, .use = Mage, .targets = 1}); }
    CardList GetTargets() override {
        return Where(GameModel::Items(), [](Card item) { return item->IsWeapon(); });
    }
    void OnBeforeDamage(Card damagedCard, DamageInfo& di) override {
        if (di.Source != MyHero() || !di.IsCombatDamage || !damagedCard->IsAlly()) return;
        if (di.Damage == 0 || di.Damage >= damagedCard->CurHealth) return;
        const bool wasFrozen = damagedCard->IsFrozen();
        damagedCard->Freeze(2);
        if (wasFrozen) SpellDamage(damagedCard, 2, Ice);
    }
};
