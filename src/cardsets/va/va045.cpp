#include "cardmodel/SpecificCard.h"

// 3: Deal 4 Fire damage to an enemy.
struct va045 final : SpecificCard {
    void Init() override {
        Ally("Plasma Behemoth", {.cost = 5,
                                 .attack = 3,
                                 .health = 6,
                                 .rarity = Uncommon,
                                 .use = Shadow,
                                 .attackType = Fire,
                                 .abilityCost = 3,
                                 .abilityTargets = 1});
    }
    CardList GetAbilityTargets() override { return GetTargets_AllEnemies(); }
    void OnUseAbility() override {
        MoveToCastPosition();
        DoNewEffect(OldPlasmaBolt, FirstTarget());
        DealDamage(FirstTarget(), 4, Fire);
    }
    Card AI_PickBestTarget() override { return BestTargetForDamage(GetAbilityTargets(), 4); }
};
