#include "cardmodel/SpecificCard.h"

// 4VA: Destroy an enemy ally that costs 4 or less.
struct va001 final : SpecificCard {
    void Init() override {
        Hero("Boris Skullcrusher", {.health = 30, .use = Human | Warrior, .abilityCost = 4, .abilityTargets = 1});
    }
    CardList GetAbilityTargets() override {
        return Where(GetTargets_EnemyAllies(), [](Card ally) { return ally->CastCost <= 4; });
    }
    void OnUseAbility() override {
        Card target = FirstTarget();
        if (IsImmune(target)) return;
        UpdateHand(false);
        BlockInput(1);
        DoNewEffect(bloodImpact, target);
        target->Damage(99, parent);
    }
    Card AI_PickBestTarget() override { return BestTargetForDamage(GetAbilityTargets(), 99); }
    float AI_ActionScore() override {
        Card target = AI_PickBestTarget();
        return target ? target->CurHealth * 5 / 4.0f : -100;
    }
};
