#include "cardmodel/LastingSupport.h"

// Duration 3. You see the top card of your opponent's deck. 2VA: Discard the top card of your opponent's deck.
struct om128 final : LastingSupport<3> {
    void Init() override {
        Support("Dark Revelations", {.cost = 1, .rarity = Common, .use = Neutral, .abilityCost = 2});
        parent->UsesShadowEnergy = true;
    }
    bool CanViewEnemyTopCard() override { return true; }
    bool CanUseAbility() override { return !GameModel::Deck(TheirSide()).IsEmpty(); }
    void OnUseAbility() override { DiscardTopCard(TheirSide()); }
};
