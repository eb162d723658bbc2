#include "cardmodel/SpecificCard.h"

// When Feathered Longbow is played, if your opponent has at least as many resources as you, it gains +1 attack and +1
// durability.
struct om141 final : SpecificCard {
    void Init() override {
        Weapon("Feathered Longbow",
               {.cost = 3, .attack = 1, .durability = 2, .rarity = Uncommon, .use = Hunter, .attackType = Bow});
    }
    void OnCast() override {
        GameModel::AddItem(parent);
        if (parent->SummonedAlready || !PassivesOn()) return;
        if (GameModel::EnemyResources().Count() < GameModel::Resources().Count()) return;
        parent->GainBaseAttack(1);
        GainDurability(parent, 1);
    }
};
