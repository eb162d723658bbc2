#include "cardmodel/SpecificCard.h"

// When your hero kills an ally in combat, draw a card.
struct kn186 final : SpecificCard {
    void Init() override {
        Weapon("Looter's Baton", {.cost = 5, .attack = 1, .durability = 5, .rarity = Common, .use = Neutral});
    }
    void OnBeforeDamage(Card damagedCard, DamageInfo& di) override {
        if (IsDeadlyBlow(di, MyHero(), damagedCard) && PassivesOn()) Draw();
    }
};
