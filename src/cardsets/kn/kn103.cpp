#include "cardmodel/SpecificCard.h"

// 1D: Draw 2 cards. Use only if an ally was destroyed this turn.
struct kn103 final : SpecificCard {
    void Init() override {
        Artifact("Hit List", {.cost = 1, .durability = 1, .rarity = Common, .use = Rogue, .abilityCost = 1});
        parent->UsesDurability = true;
    }
    bool CanUseAbility() override { return GameModel::Data().AllyWasKilledThisTurn; }
    void OnUseAbility() override {
        Draw(2);
        LoseDurability();
    }
};
