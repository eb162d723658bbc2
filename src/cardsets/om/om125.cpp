#include "cardmodel/SpecificCard.h"

// 1VA: Draw a card. Both players can use this ability.
struct om125 final : SpecificCard {
    void Init() override {
        Artifact("Aldmor Conduit", {.cost = 3, .rarity = Uncommon, .use = Neutral, .abilityCost = 1});
        parent->UsableByAnyone = true;
        parent->UsesShadowEnergy = true;
    }
    bool CanUseAbility() override {
        return !GameModel::Deck().IsEmpty() && !GameModel::IsHandFull(GameModel::CurSide());
    }
    void OnUseAbility() override { GameModel::Draw(GameModel::CurSide()); }
};
