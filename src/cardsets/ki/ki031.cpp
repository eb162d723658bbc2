#include "cardmodel/SpecificCard.h"

// When you skip your sacrifice, Sandwing Hatchling gains +1 attack and +1 health. 0: Renew 2 resources. Destroy
// Sandwing Hatchling at the end of this turn.
struct ki031 final : SpecificCard {
    bool usedAbility = false;

    void Init() override {
        Ally("Sandwing Hatchling", {.cost = 1,
                                    .attack = 1,
                                    .health = 2,
                                    .sub = Dragon,
                                    .rarity = Common,
                                    .use = Shadow,
                                    .attackType = Claw,
                                    .abilityCost = 0});
    }
    void OnSkippedSacrifice() override {
        if (IsMyTurn() && PassivesOn()) Gain(parent, 1, 1);
    }
    void OnUseAbility() override {
        usedAbility = true;
        GameModel::RenewResources(2);
    }
    void OnTurnEnd() override {
        if (usedAbility) DealDamage(parent, 99);
    }
};
