#include "cardmodel/SpecificCard.h"

// Defender. When Braxnorian Temptress deals combat damage to a hero, return that hero's weapon to its owner's hand.
struct om036 final : SpecificCard {
    void Init() override {
        Ally("Braxnorian Temptress",
             {.cost = 2, .attack = 2, .health = 2, .rarity = Uncommon, .use = Warrior, .keywords = Defender});
    }
    void OnBeforeDamage(Card damagedCard, DamageInfo& di) override {
        if (di.Source != parent || !di.IsCombatDamage || di.Damage <= 0) return;
        Card weapon = GameModel::GetWeapon(damagedCard);
        if (weapon && CanReturnToOwnersHand(weapon, OwnerSideEnum::Unset) && PassivesOn()) weapon->ReturnToHand(true);
    }
};
