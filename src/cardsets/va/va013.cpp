#include "cardmodel/SpecificCard.h"

// 3VA: Deal 2 damage to up to 2 enemies. This damage can't be reduced.
struct va013 final : SpecificCard {
    void Init() override {
        Hero("Banebow", {.health = 28, .use = Shadow | Hunter, .abilityCost = 3, .abilityTargets = 2});
    }
    CardList GetAbilityTargets() override { return GetTargets_DifferentEnemies(); }
    void OnUseAbility() override {
        BlockInput(1);
        for (Card target : CardList(targets)) {
            if (IsImmune(target)) continue;
            target->Damage(2, parent, false, true);
            DoNewEffect(bloodImpact, target);
        }
        ClearTargets();
    }
    void OnTurnStart() override { ClearTargets(); }
    Card AI_PickBestTarget() override { return BestTargetForDamage(GetAbilityTargets(), 2); }
    float AI_ActionScore() override { return GetAbilityTargets().IsEmpty() ? -100 : 100; }
};
