#include "cardmodel/SpecificCard.h"

// 1: A friendly ally gains +2 health.
struct va034 final : SpecificCard {
    void Init() override {
        Ally("Katrin the Shieldmaiden", {.cost = 2,
                                         .attack = 1,
                                         .health = 4,
                                         .rarity = Uncommon,
                                         .use = Human,
                                         .abilityCost = 1,
                                         .abilityTargets = 1});
    }
    void StartTargeting() override {
        ClearTargets();
        MoveToCastPosition();
    }
    CardList GetAbilityTargets() override { return GetTargets_FriendlyAllies(); }
    void OnUseAbility() override {
        FirstTarget()->GainHealth(2);
        ClearTargets();
    }
    Card AI_PickBestTarget() override {
        return Best(GetAbilityTargets(), [](Card ally) { return ally->CastCost + ally->Attack; });
    }
};
