#include "cardmodel/SpecificCard.h"

// 3VA: Destroy a friendly ally and an enemy ally.
struct ki202 final : SpecificCard {
    void Init() override {
        Hero("Markus the Fallen", {.health = 26, .use = Shadow | Priest, .abilityCost = 3, .abilityTargets = 2});
        parent->Rarity = Legendary;
    }
    CardList GetAbilityTargets() override {
        if (!targets.IsEmpty()) return GetTargets_EnemyAllies();
        return Where(GetTargets_FriendlyAllies(),
                     [](Card ally) { return !IsImmune(ally) && ally->CanBeDamaged(false); });
    }
    void OnUseAbility() override {
        BlockInput(1);
        for (Card ally : CardList(targets)) {
            if (ally != FirstTarget() && IsImmune(ally)) continue;
            DealDamage(ally, 99);
            DoNewEffect(bloodImpact, ally);
        }
        ClearTargets();
    }
};
