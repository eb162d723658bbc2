#include "cardmodel/SpecificCard.h"

// 1: An enemy ally can't attack for 1 turn.
struct va021 final : SpecificCard {
    void Init() override {
        Ally("Jasmine Rosecult", {.cost = 3,
                                  .attack = 3,
                                  .health = 4,
                                  .rarity = Uncommon,
                                  .use = Human,
                                  .abilityCost = 1,
                                  .abilityTargets = 1});
    }
    CardList GetAbilityTargets() override {
        return Where(GetTargets_EnemyAllies(), [](Card ally) { return ally->DistractedCountdown <= 0; });
    }
    void OnUseAbility() override { FirstTarget()->Distract(1); }
    Card AI_PickBestTarget() override { return BestTargetToDisable(GetAbilityTargets()); }
};
