#include "cardmodel/SpecificCard.h"

// Lythian Sledgehammer can't be destroyed by other cards or replaced. When your hero kills an enemy ally in combat,
// exile that ally and deal 1 damage to the enemy hero.
struct kn199 final : SpecificCard {
    void Init() override {
        Weapon("Lythian Sledgehammer",
               {.cost = 6, .attack = 2, .durability = 5, .rarity = Epic, .use = Warrior | Vorrak});
    }
    void OnBeforeDamage(Card damagedCard, DamageInfo& di) override {
        if (!IsDeadlyBlow(di, MyHero(), damagedCard) || IsMine(damagedCard) || !PassivesOn()) return;
        SpellDamage(TheirHero(), 1);
        damagedCard->ExileWhenMovedToGraveyard = true;
    }
    bool CheckCanItemBeDestroyed(Card card) override { return card != parent || !PassivesOn(); }
    bool CanBeTargeted(Card check, Card targeter, bool) override {
        return check != parent || targeter != MyHero() || !GameModel::ItemsContains(parent) || !PassivesOn();
    }
};
