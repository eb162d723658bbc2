#include "cardmodel/SpecificCard.h"

// At the start of your turn, Crescendo gains +1 defense. At the end of your turn, if it has exactly 5 defense, destroy
// all enemy allies and Crescendo.
struct va179 final : SpecificCard {
    void Init() override {
        Armor("Crescendo", {.cost = 7, .defense = 1, .durability = 4, .rarity = Epic, .use = Mage | Vorrak});
    }
    void OnTurnStart() override {
        if (PassivesOn()) parent->SetDefense(parent->Defense + 1);
    }
    void OnTurnEnd() override {
        if (parent->Defense != 5 || !PassivesOn()) return;
        const CardList enemies = GameModel::EnemyAllies();
        for (int i = enemies.Count() - 1; i >= 0; --i) enemies[i]->Damage(99, MyHero());
        Destroy(parent);
    }
};
