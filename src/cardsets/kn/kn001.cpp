#include "cardmodel/SpecificCard.h"

// 3VA: A friendly ally gains protector, +1 attack and +1 health.
struct kn001 final : SpecificCard {
    void Init() override {
        Hero("Tala Pureheart", {.health = 30, .use = Human | Warrior, .abilityCost = 3, .abilityTargets = 1});
    }
    CardList GetAbilityTargets() override { return GetTargets_FriendlyAllies(); }
    void OnUseAbility() override {
        Card ally = FirstTarget();
        if (IsImmune(ally)) return;
        ally->Keywords |= Protector;
        Gain(ally, 1, 1);
        DoNewEffect(holyBuff, ally);
    }
};
