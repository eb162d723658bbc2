#include "cardmodel/SpecificCard.h"

// 1D: Draw a card. Use only if Arcane damage was dealt to an enemy this turn.
struct kn134 final : SpecificCard {
    void Init() override {
        Artifact("Scriptures of the Righteous",
                 {.cost = 2, .durability = 3, .rarity = Common, .use = Human, .abilityCost = 1});
        parent->UsesDurability = true;
    }
    bool CanUseAbility() override { return GameModel::Data().ArcaneDamageWasDealtToEnemyThisTurn; }
    void OnUseAbility() override {
        Draw();
        LoseDurability();
    }
};
