#include "cardsets/ki/Families.h"

// Duration 1. When its duration ends, draw 2 cards. 1VA: Glimpse the Forbidden becomes one of its owner's resources.
// Only your opponent may use this ability.
struct ki074 final : LastingSupport<1> {
    void Init() override {
        Support("Glimpse the Forbidden", {.cost = 2, .rarity = Common, .use = Mage, .abilityCost = 1});
        parent->UsesShadowEnergy = true;
        parent->UsableByAnyone = true;
    }
    void OnLastTurn() override { Draw(2); }
    bool CanUseAbility() override { return !IsMyTurn(); }
    void OnUseAbility() override {
        GameModel::RemoveItem(parent);
        GameModel::AddResource(parent);
        GameModel::UpdateAvailableMana();
        BlockInput(1);
    }
};
