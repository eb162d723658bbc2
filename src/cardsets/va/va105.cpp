#include "cardmodel/SpecificCard.h"

// Destroy an enemy item. Stop, Thief! becomes one of your resources.
struct va105 final : SpecificCard {
    void Init() override { Ability("Stop, Thief!", {.cost = 4, .rarity = Uncommon, .use = Rogue, .targets = 1}); }
    CardList GetTargets() override { return GetTargets_AllEnemyItemsOnly(); }
    void OnCast() override {
        if (GameModel::CheckCanItemBeDestroyed(FirstTarget())) Destroy(FirstTarget());
        GameModel::AddResource(parent);
        BlockInput(1);
    }
};
