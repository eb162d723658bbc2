#include "cardmodel/SpecificCard.h"

// Predator. During your turn, you can see your opponent's hand and the top card of your deck. 1VA: Return an ally to
// its controller's hand. An ally with steadfast is disabled for a turn instead.
struct ki016 final : SpecificCard {
    void Init() override {
        Ally("Seer of the Forest", {.cost = 5,
                                    .attack = 2,
                                    .health = 6,
                                    .sub = Felinian,
                                    .rarity = Uncommon,
                                    .use = Human,
                                    .keywords = Predator,
                                    .abilityCost = 1,
                                    .abilityTargets = 1});
        parent->UsesShadowEnergy = true;
    }
    bool CanViewEnemyHand(OwnerSideEnum side) override { return side == MySide() && IsMyTurn() && PassivesOn(); }
    bool CanViewTopCard() override { return IsMyTurn() && PassivesOn(); }
    CardList GetAbilityTargets() override {
        return TargetableAllies([](Card) { return true; });
    }
    void OnUseAbility() override {
        Card ally = FirstTarget();
        if (!ally || IsImmune(ally)) return;
        if (GameModel::CheckHasSteadfast(ally)) return ally->Disable(1);
        if (CheckHandSize(ally, false)) GameModel::ReturnAllyToHandFromPlay(ally, false);
    }
};
