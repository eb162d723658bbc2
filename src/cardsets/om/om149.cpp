#include "cardmodel/SpecificCard.h"

// 0VA: Deal 2 Arcane damage to an enemy ally. Use only if your hero attacked this turn.
struct om149 final : SpecificCard {
    void Init() override {
        Weapon("Madelain's Scepter", {.cost = 6,
                                      .attack = 2,
                                      .durability = 4,
                                      .rarity = Epic,
                                      .use = Priest,
                                      .abilityCost = 0,
                                      .abilityTargets = 1});
        parent->UsesShadowEnergy = true;
    }
    bool CanUseAbility() override { return GameModel::Data().HeroAttackedThisTurn && !GetAbilityTargets().IsEmpty(); }
    CardList GetAbilityTargets() override { return GetTargets_EnemyAllies(); }
    void OnUseAbility() override {
        if (!IsImmune(FirstTarget())) SpellDamage(FirstTarget(), 2, Arcane);
    }
};
