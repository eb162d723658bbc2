#include "cardmodel/SpecificCard.h"

// When Layarian Seductress is summoned, if your opponent has at least as many resources as you, an enemy ally is
// disabled for 1 turn.
struct om012 final : SpecificCard {
    void Init() override {
        Ally("Layarian Seductress", {.cost = 3, .attack = 2, .health = 4, .rarity = Rare, .use = Human});
    }
    int NumberOfTargets() override {
        return GameModel::EnemyResources().Count() < GameModel::Resources().Count() ? 0 : TargetsIfAny();
    }
    CardList GetTargets() override { return GetTargets_EnemyAllies_ForDisable(); }
    void OnCast() override {
        if (Card target = FirstTarget()) target->Disable(1);
        GameModel::AddAlly(parent, true);
    }
};
