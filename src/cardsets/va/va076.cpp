/*
 * Turns energy into cards.
 */
#include "cardmodel/SpecificCard.h"

// 2: Draw a card.
struct va076 final : SpecificCard {
    void Init() override {
        Artifact("Tome of Knowledge", {.cost = 1, .rarity = Common, .use = Mage, .abilityCost = 2});
    }
    // A full hand blocks the ability, so its cost isn't paid for nothing.
    bool CanUseAbility() override { return !GameModel::IsHandFull(GameModel::CurSide()); }
    void OnUseAbility() override { Draw(); }
};
