#include "cardmodel/SpecificCard.h"

// When your hero attacks, ready up to 2 of your resources.
struct va184 final : SpecificCard {
    void Init() override {
        Weapon("Jeweler's Dream", {.cost = 4, .attack = 1, .durability = 4, .rarity = Rare, .use = Warrior | Vorrak});
    }
    void OnAttackBy(Card attacker, Card) override {
        if (attacker == MyHero() && PassivesOn()) GameModel::RenewResources(2);
    }
};
