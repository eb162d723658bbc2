#include "cardmodel/SpecificCard.h"

// 3VA: A friendly ally gains +1 attack and +3 health.
struct va019 final : SpecificCard {
    void Init() override {
        Hero("Elementalis", {.health = 28, .use = Shadow | Elemental, .abilityCost = 3, .abilityTargets = 1});
    }
    CardList GetAbilityTargets() override { return GetTargets_FriendlyAllies(); }
    void OnUseAbility() override {
        Card target = FirstTarget();
        if (IsImmune(target)) return;
        DoNewEffect(orbPlasmaCloud, target);
        Gain(target, 1, 3);
    }
    Card AI_PickBestTarget() override {
        const CardList allies = GetAbilityTargets();
        Card pick = allies.FirstOrNone();
        int lowest = 99;
        for (Card ally : allies) {
            // Deathbone is worth more dead.
            if (ally->CurHealth > lowest || ally->IsCardNumber(41, CardSet::Vessarite)) continue;
            pick = ally;
            lowest = ally->CurHealth;
        }
        return pick;
    }
    bool AI_ShouldUseAbility() override { return static_cast<bool>(AI_PickBestTarget()); }
    float AI_ActionScore() override { return parent->AI_ShouldUseAbilityBeforeAttacking() ? 100 : 1; }
};
