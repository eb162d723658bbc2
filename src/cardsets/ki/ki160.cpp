#include "cardmodel/SpecificCard.h"

// 1D: Draw a card. Use only if a Dragon or Scaleforge ally was summoned this turn.
struct ki160 final : SpecificCard {
    void Init() override {
        Artifact("Dragon Heart", {.cost = 2, .durability = 3, .rarity = Rare, .use = Neutral});
        parent->UsesDurability = true;
    }
    bool CanUseAbility() override {
        return Any(GameModel::Data().AlliesSummonedThisTurn,
                   [](Card ally) { return ally->IsA(Dragon) || ally->IsA(Scaleforge); });
    }
    void OnUseAbility() override {
        Draw();
        LoseDurability();
    }
};
