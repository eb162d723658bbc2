#include "cardmodel/SpecificCard.h"

// When your hero deals combat damage, both heroes gain 1 shadow energy.
struct om147 final : SpecificCard {
    void Init() override {
        Weapon("Shadowvein", {.cost = 6, .attack = 2, .durability = 4, .rarity = Rare, .use = Elemental});
    }
    void OnBeforeDamage(Card, DamageInfo& di) override {
        if (di.Source != MyHero() || !di.IsCombatDamage || di.Damage <= 0 || !PassivesOn()) return;
        for (Card hero : {GameModel::GetHero(), GameModel::GetEnemyHero()})
            hero->SetShadowEnergy(hero->ShadowEnergy + 1);
    }
};
