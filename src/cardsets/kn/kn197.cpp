#include "cardmodel/SpecificCard.h"

// 1VA: Deal damage equal to the number of enemy allies to an enemy ally.
struct kn197 final : SpecificCard {
    void Init() override {
        Weapon("Spirit Shuriken", {.cost = 4,
                                   .attack = 1,
                                   .durability = 4,
                                   .rarity = Epic,
                                   .use = Hunter | Rogue,
                                   .abilityCost = 1,
                                   .abilityTargets = 1});
        parent->UsesShadowEnergy = true;
    }
    CardList GetAbilityTargets() override { return GetTargets_EnemyAllies(); }
    void OnUseAbility() override {
        BlockInput(1.1f);
        if (!IsImmune(FirstTarget())) SpellDamage(FirstTarget(), TheirAllies().Count());
    }
    Card AI_PickBestTarget() override { return BestTargetForDamage(GetAbilityTargets(), TheirAllies().Count()); }
    float AI_ActionScore() override { return GameModel::ItemsContains(parent) ? 50 : AI_ActionScoreHeroItem(); }
};
