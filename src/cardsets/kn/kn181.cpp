#include "cardmodel/SpecificCard.h"

// When your hero kills an ally in combat, heal your hero for 1.
struct kn181 final : SpecificCard {
    void Init() override {
        Weapon("Frying Pan", {.cost = 1, .attack = 1, .durability = 1, .rarity = Common, .use = Neutral});
    }
    void OnBeforeDamage(Card damagedCard, DamageInfo& di) override {
        if (IsDeadlyBlow(di, MyHero(), damagedCard) && PassivesOn()) MyHero()->Heal(1, MyHero());
    }
};
