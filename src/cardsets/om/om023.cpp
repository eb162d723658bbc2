#include "cardmodel/SpecificCard.h"

// When an enemy ally kills Magma Jackal, destroy that ally. When the enemy hero kills it, it deals 1 Fire damage to
// that hero.
struct om023 final : SpecificCard {
    Card killer;

    void Init() override {
        Ally("Magma Jackal",
             {.cost = 4, .attack = 3, .health = 4, .rarity = Common, .use = Shadow, .attackType = Fire});
    }
    void OnBeforeDamage(Card damagedCard, DamageInfo& di) override {
        if (damagedCard == parent && di.Damage >= parent->CurHealth && di.Source && PassivesOn()) killer = di.Source;
    }
    void OnDestroyed(Card card, OwnerSideEnum) override {
        if (card != parent || !killer || IsMine(killer) || !PassivesOn()) return;
        if (killer->IsAlly()) DealDamage(killer, 99);
        if (killer->IsHero()) DealDamage(killer, 1, Fire);
    }
};
