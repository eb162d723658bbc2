#include "cardmodel/SpecificCard.h"

// When you skip your sacrifice, Sandwing Scavenger gains +1 attack and +1 health. 3: An ally from any graveyard
// becomes one of your resources.
struct ki035 final : SpecificCard {
    void Init() override {
        Ally("Sandwing Scavenger", {.cost = 3,
                                    .attack = 3,
                                    .health = 4,
                                    .sub = Dragon,
                                    .rarity = Common,
                                    .use = Shadow,
                                    .attackType = Claw,
                                    .abilityCost = 3,
                                    .abilityTargets = 1});
    }
    void OnSkippedSacrifice() override {
        if (IsMyTurn() && PassivesOn()) Gain(parent, 1, 1);
    }
    CardList GetAbilityTargets() override {
        return InGraveyards([](Card card) { return card->IsAlly(); });
    }
    void OnUseAbility() override {
        if (FirstTarget()) DigUpResource(FirstTarget());
    }
};
