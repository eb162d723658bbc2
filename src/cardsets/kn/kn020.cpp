#include "cardmodel/SpecificCard.h"

// 0: Destroy another friendly ally. Growing Bog-Dweller gains +2 attack and +2 health.
struct kn020 final : SpecificCard {
    void Init() override {
        Ally("Growing Bog-Dweller", {.cost = 5,
                                     .attack = 3,
                                     .health = 6,
                                     .sub = Homunculus,
                                     .rarity = Common,
                                     .use = Human,
                                     .attackType = Claw,
                                     .abilityCost = 0,
                                     .abilityTargets = 1});
    }
    CardList GetAbilityTargets() override {
        return Where(GetTargets_FriendlyAllies(),
                     [this](Card ally) { return ally != parent && ally->CanBeDamaged(false); });
    }
    void OnUseAbility() override {
        Destroy(FirstTarget());
        Gain(parent, 2, 2);
    }
};
