#include "cardmodel/SpecificCard.h"

// When Deathbone is destroyed, deal 2 damage to its killer, or only 1 on your turn. If it has no killer, deal the
// damage to the hero whose turn it is.
struct va041 final : SpecificCard {
    Card killer;

    void Init() override {
        Ally("Deathbone", {.cost = 2, .attack = 2, .health = 2, .sub = Undead, .rarity = Common, .use = Shadow});
    }
    void OnBeforeDamage(Card damagedCard, DamageInfo& di) override {
        if (damagedCard == parent && di.Source && di.Damage >= parent->CurHealth && PassivesOn()) killer = di.Source;
    }
    void OnDestroyed(Card card, OwnerSideEnum beforeDestroyedOwnerSide) override {
        if (card != parent || !PassivesOn()) return;
        Card victim = killer ? killer : GameModel::GetHero();
        if (victim) DealDamage(victim, beforeDestroyedOwnerSide == GameModel::CurSide() ? 1 : 2);
    }
};
