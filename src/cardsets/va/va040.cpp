#include "cardmodel/SpecificCard.h"

// Protector. 3: Another friendly ally gains +1 attack and +1 health.
struct va040 final : SpecificCard {
    void Init() override {
        Ally("Aeon Stormcaller", {.cost = 6,
                                  .attack = 3,
                                  .health = 8,
                                  .rarity = Epic,
                                  .use = Human,
                                  .keywords = Protector,
                                  .abilityCost = 3,
                                  .abilityTargets = 1,
                                  .unique = true});
    }
    CardList GetAbilityTargets() override {
        return Where(GetTargets_FriendlyAllies(), [this](Card ally) { return ally != parent; });
    }
    void OnUseAbility() override {
        DoNewEffect(holyBuff, FirstTarget());
        Gain(FirstTarget(), 1, 1);
    }
    Card AI_PickBestTarget() override {
        return Best(GetAbilityTargets(), [](Card ally) { return ally->CastCost + ally->Attack; });
    }
};
