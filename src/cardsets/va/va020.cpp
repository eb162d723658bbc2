#include "cardmodel/SpecificCard.h"

// 4VA: Deal 3 Electric damage to up to 2 enemies.
struct va020 final : SpecificCard {
    void Init() override {
        Hero("Zaladar", {.health = 28, .use = Shadow | Elemental, .abilityCost = 4, .abilityTargets = 2});
    }
    CardList GetTargets() override { return GetTargets_DifferentEnemies(); }
    CardList GetAbilityTargets() override { return GetTargets_DifferentEnemies(); }
    void OnUseAbility() override {
        MoveToCastPosition();
        UpdateHand(false);
        for (Card target : CardList(targets)) {
            DoNewEffect(lightningRay, target);
            if (!IsImmune(target)) DealDamage(target, 3, Electric);
        }
    }
    void OnTurnStart() override { ClearTargets(); }
    Card AI_PickBestTarget() override { return BestTargetForDamage(GetAbilityTargets(), 3); }
};
