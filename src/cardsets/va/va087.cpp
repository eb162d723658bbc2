#include "cardmodel/SpecificCard.h"

// You see the top card of your deck. 1: Put the top card of your deck on the bottom.
struct va087 final : SpecificCard {
    void Init() override { Artifact("Battle Plans", {.cost = 1, .rarity = Common, .use = Hunter, .abilityCost = 1}); }
    bool CanCast() override { return OncePerSide(); }
    bool CanViewTopCard() override { return PassivesOn(); }
    bool CanUseAbility() override { return GameModel::Deck().Count() > 1; }
    void OnUseAbility() override {
        GameModel::MoveUnderDeck(GameModel::Deck().Last());
        UpdateHand(false);
    }
    float AI_ActionScore() override { return CanCast() ? 100 : -100; }
};
