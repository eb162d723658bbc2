#include "cardmodel/SpecificCard.h"

// 1VA: An enemy ally's base attack becomes 0.
struct va037 final : SpecificCard {
    void Init() override {
        Ally("Marshland Sentinel", {.cost = 4,
                                    .attack = 2,
                                    .health = 4,
                                    .sub = Homunculus,
                                    .rarity = Uncommon,
                                    .use = Human,
                                    .attackType = Claw,
                                    .abilityCost = 1,
                                    .abilityTargets = 1});
        parent->UsesShadowEnergy = true;
    }
    CardList GetAbilityTargets() override { return GetTargets_EnemyAllies(); }
    bool CanUseAbility() override { return MyHero()->ShadowEnergy > 0 && !GetAbilityTargets().IsEmpty(); }
    void OnUseAbility() override {
        Card target = FirstTarget();
        if (IsImmune(target)) return;
        target->BaseAttack = 0;
        target->UpdateAttack();
    }
    Card AI_PickBestTarget() override {
        const CardList allies = GetAbilityTargets();
        Card strongest = Best(
            allies, [](Card ally) -> int { return ally->Attack; }, 0);
        return strongest ? strongest : allies.FirstOrNone();
    }
    bool AI_ShouldUseAbility() override { return parent->CanUseAbility() && AI_PickBestTarget()->Attack > 1; }
    float AI_ActionScore() override { return parent->AI_ShouldUseAbilityBeforeAttacking() ? 100 : 0; }
};
