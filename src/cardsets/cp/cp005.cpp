#include "cardmodel/SpecificCard.h"

// When Arcane Anomaly is summoned, it deals 1 Arcane damage to an enemy ally for each card that you have played this
// turn.
struct cp005 final : SpecificCard {
    void Init() override {
        Ally("Arcane Anomaly",
             {.cost = 3, .attack = 2, .health = 4, .rarity = Rare, .use = Priest | Elemental, .attackType = Arcane});
    }
    int NumberOfTargets() override { return TargetsIfAny(); }
    CardList GetTargets() override { return GetTargets_EnemyAllies(); }
    void OnCast() override {
        GameModel::AddAlly(parent, true);
        DealDamage(FirstTarget(), GameModel::Data().NumberOfCardsSummonedThisTurn, Arcane);
    }
};
