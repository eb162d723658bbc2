#include "cardmodel/SpecificCard.h"

// 1D: Ready one of your resources. Draw a card. Use only if an Undead ally entered play under your control this turn.
struct kn144 final : SpecificCard {
    void Init() override {
        Artifact("Tombstone Beacon", {.cost = 3, .durability = 3, .rarity = Common, .use = Shadow, .abilityCost = 1});
        parent->UsesDurability = true;
    }
    bool CanUseAbility() override { return GameModel::Data().UndeadAllyEnteredPlayThisTurnUnderMyControl; }
    void OnUseAbility() override {
        GameModel::RenewResources(1);
        Draw();
        LoseDurability();
    }
};
