#include "cardmodel/SpecificCard.h"

// 4VA: Deal 4 Fire damage to an enemy ally. Draw a card.
struct va015 final : SpecificCard {
    void Init() override {
        Hero("Majiya", {.health = 26, .use = Shadow | Mage, .abilityCost = 4, .abilityTargets = 1});
    }
    CardList GetAbilityTargets() override { return GetTargets_EnemyAllies(); }
    void OnUseAbility() override {
        Card target = FirstTarget();
        if (!IsImmune(target)) DealDamage(target, 4, Fire);
        DoNewEffect(fireFlamingExplosion, target);
        Draw();
    }
    Card AI_PickBestTarget() override { return BestTargetForDamage(GetAbilityTargets(), 3); }
    float AI_ActionScore() override { return GameModel::Hand().Count() < 4 ? 20 : 5; }
};
