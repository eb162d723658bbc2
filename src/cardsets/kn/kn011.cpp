#include "cardmodel/SpecificCard.h"

// 0VA: An enemy ally loses 1 attack. Use only while your opponent has at least as many resources as you.
struct kn011 final : SpecificCard {
    void Init() override {
        Ally("Ascetic of Aldmor", {.cost = 1,
                                   .attack = 1,
                                   .health = 2,
                                   .sub = Aldmor,
                                   .rarity = Common,
                                   .use = Human,
                                   .abilityCost = 0,
                                   .abilityTargets = 1});
        parent->UsesShadowEnergy = true;
    }
    CardList GetAbilityTargets() override { return GetTargets_EnemyAllies(); }
    bool CanUseAbility() override {
        return GameModel::EnemyResources().Count() >= GameModel::Resources().Count() && !GetAbilityTargets().IsEmpty();
    }
    void OnUseAbility() override {
        if (!IsImmune(FirstTarget())) FirstTarget()->GainBaseAttack(-1);
    }
};
