#include "cardmodel/SpecificCard.h"

// 1D: Both players draw a card.
struct kn151 final : SpecificCard {
    void Init() override {
        Artifact("Loom of Fate", {.cost = 2, .durability = 3, .rarity = Common, .use = Neutral, .abilityCost = 1});
        parent->UsesDurability = true;
    }
    void OnUseAbility() override {
        Draw();
        GameModel::Draw(TheirSide());
        LoseDurability();
    }
};
