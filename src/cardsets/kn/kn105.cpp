#include "cardmodel/SpecificCard.h"

// 0: Ready up to 2 of your resources. Use only if you played an item this turn.
struct kn105 final : SpecificCard {
    void Init() override {
        Ally("Wily Smuggler",
             {.cost = 3, .attack = 2, .health = 5, .sub = Outlaw, .rarity = Common, .use = Rogue, .abilityCost = 0});
    }
    bool CanUseAbility() override { return GameModel::Data().ItemWasSummonedThisTurn; }
    void OnUseAbility() override { GameModel::RenewResources(2); }
};
