#include "cardmodel/SpecificCard.h"

// 1D: Discard the top card of your deck. Draw a card. Both players may use this.
struct kn152 final : SpecificCard {
    void Init() override {
        Artifact("Crystal Shards", {.cost = 2, .durability = 4, .rarity = Uncommon, .use = Neutral, .abilityCost = 1});
        parent->UsesDurability = parent->UsableByAnyone = true;
    }
    bool CanUseAbility() override { return !GameModel::IsHandFull(GameModel::CurSide()); }
    void OnUseAbility() override {
        DiscardTopCard(GameModel::CurSide());
        GameModel::Draw(GameModel::CurSide());
        LoseDurability();
    }
};
