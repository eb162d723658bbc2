#include "cardmodel/SpecificCard.h"

// When your hero kills an ally in combat, heal your hero for 3.
struct va185 final : SpecificCard {
    void Init() override {
        Weapon("Soul Seeker",
               {.cost = 5, .attack = 2, .durability = 4, .rarity = Epic, .use = Hunter, .attackType = Bow});
    }
    void OnBeforeDamage(Card damagedCard, DamageInfo& di) override {
        Card hero = MyHero();
        if (di.Source != hero || !GameModel::Data().InCombat || !damagedCard->IsAlly()) return;
        if (di.Damage >= damagedCard->CurHealth && PassivesOn()) hero->Heal(3, hero);
    }
};
