#include "cardmodel/SpecificCard.h"

// 1D: Draw a card. Use only if Fire damage was dealt to an enemy this turn.
struct kn172 final : SpecificCard {
    void Init() override {
        Armor("Flameforged Gauntlets",
              {.cost = 3, .defense = 1, .durability = 4, .rarity = Rare, .use = Mage | Hunter, .abilityCost = 1});
        parent->UsesDurability = true;
    }
    bool CanUseAbility() override { return GameModel::Data().FireDamageWasDealtToEnemyThisTurn; }
    void OnUseAbility() override {
        Draw();
        LoseDurability();
    }
};
