#include "cardmodel/SpecificCard.h"

// At the start of your turn, your hero takes 1 Fire damage. Remove its negative effects and enemy attachments.
struct va161 final : SpecificCard {
    void Init() override {
        Armor("Nova Infusion", {.cost = 5, .defense = 3, .durability = 5, .rarity = Rare, .use = Warrior | Elemental});
    }
    void OnTurnStart() override {
        if (!PassivesOn()) return;
        Card hero = MyHero();
        hero->Damage(1, hero, false, false, Fire);
        Cleanse(hero);
    }
};
