#include "cardmodel/SpecificCard.h"

// 3VA: Deal 3 Ice damage to an enemy ally. It is frozen for 1 turn.
struct va006 final : SpecificCard {
    void Init() override {
        Hero("Eladwen Frostmire", {.health = 26, .use = Human | Mage, .abilityCost = 3, .abilityTargets = 1});
    }
    CardList GetAbilityTargets() override { return GetTargets_EnemyAllies(); }
    void OnUseAbility() override {
        Card target = FirstTarget();
        if (IsImmune(target)) return;
        DoNewEffect(OldIceShardEladwen, target);
        DealDamage(target, 3, Ice);
        target->Freeze(1);
    }
    Card AI_PickBestTarget() override { return BestTargetForDamage(GetAbilityTargets(), 4); }
    float AI_ActionScore() override { return 20; }
};
