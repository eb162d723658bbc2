#include "cardmodel/SpecificCard.h"

// Attach to your weapon. When your hero kills an ally in combat, draw a card.
struct cp045 final : SpecificCard {
    void Init() override {
        Attachment("Gladiator's Glory", {.cost = 2, .rarity = Common, .use = Neutral, .targets = 1});
    }
    CardList GetTargets() override { return GetTargets_MyWeapon_ForAttachment(); }
    void OnBeforeDamage(Card damagedCard, DamageInfo& di) override {
        if (IsDeadlyBlow(di, MyHero(), damagedCard) && PassivesOn()) Draw();
    }
};
