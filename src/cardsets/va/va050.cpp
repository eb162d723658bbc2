#include "cardmodel/SpecificCard.h"

// 1: An enemy ally can't defend for 1 turn.
struct va050 final : SpecificCard {
    void Init() override {
        Ally("Medusil", {.cost = 3,
                         .attack = 3,
                         .health = 4,
                         .rarity = Uncommon,
                         .use = Shadow,
                         .attackType = Claw,
                         .abilityCost = 1,
                         .abilityTargets = 1});
    }
    CardList GetAbilityTargets() override {
        return Where(GetTargets_EnemyAllies(), [](Card ally) { return ally->CantDefendCountdown <= 0; });
    }
    void OnUseAbility() override { FirstTarget()->Stone(1); }
};
