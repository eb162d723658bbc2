#include "cardmodel/SpecificCard.h"

// Combat damage to your hero is reduced by 1. When your hero takes combat damage, Scaleforge Spear & Magic Helmet
// loses 1 durability.
struct ki184 final : SpecificCard {
    void Init() override {
        Weapon("Scaleforge Spear & Magic Helmet",
               {.cost = 3, .attack = 2, .durability = 4, .rarity = Rare, .use = Neutral, .attackType = Electric});
    }
    int GetDamageReduction(Card check, int, Card, bool isCombatDamage, AttackTypeEnum, bool) override {
        return isCombatDamage && check == MyHero() && PassivesOn() ? 1 : 0;
    }
    void OnAttackDamage(Card, Card target) override {
        if (target == MyHero() && GameModel::ItemsContains(parent) && PassivesOn()) LoseDurability();
    }
};
