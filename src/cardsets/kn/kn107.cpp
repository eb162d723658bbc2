#include "cardmodel/SpecificCard.h"

// When Sword Thief is summoned, an enemy ally can't attack or defend until the end of its next turn.
struct kn107 final : SpecificCard {
    void Init() override {
        Ally("Sword Thief", {.cost = 3, .attack = 2, .health = 3, .rarity = Uncommon, .use = Rogue});
    }
    int NumberOfTargets() override { return TargetsIfAny(); }
    CardList GetTargets() override { return GetTargets_EnemyAllies(); }
    void OnCast() override {
        if (Card enemy = FirstTarget()) {
            enemy->Distract(1);
            enemy->Stone(2);
        }
        GameModel::AddAlly(parent, true);
    }
};
