#include "cardmodel/SpecificCard.h"

// You see the top card of your opponent's deck. 1VA: Shuffle your opponent's deck.
struct om041 final : SpecificCard {
    void Init() override {
        Artifact("Scrying Eye", {.cost = 2, .rarity = Common, .use = Mage, .abilityCost = 1});
        parent->UsesShadowEnergy = true;
    }
    void OnUseAbility() override { GameModel::ShuffleDeck(TheirSide()); }
    bool CanViewEnemyTopCard() override { return PassivesOn(); }
};
