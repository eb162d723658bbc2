#include "cardmodel/SpecificCard.h"

// When Frostflame Harpy is summoned, it gains 1 health if your opponent has at least as many resources as you. 0: Deal
// 1 Fire damage to an enemy.
struct tz029 final : SpecificCard {
    void Init() override {
        Ally("Frostflame Harpy", {.cost = 2,
                                  .attack = 1,
                                  .health = 3,
                                  .sub = Homunculus,
                                  .rarity = Common,
                                  .use = Shadow,
                                  .attackType = Ice,
                                  .abilityCost = 0,
                                  .abilityTargets = 1});
    }
    void OnSummonedOrEnteredPlay(Card card) override {
        if (IsSummoningOf(card) && GameModel::EnemyResources().Count() >= GameModel::Resources().Count() &&
            PassivesOn())
            parent->GainHealth(1);
    }
    CardList GetAbilityTargets() override { return GetTargets_AllEnemies(); }
    void OnUseAbility() override { DealDamage(FirstTarget(), 1, Fire); }
};
