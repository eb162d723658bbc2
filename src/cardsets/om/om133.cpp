#include "cardmodel/SpecificCard.h"

// 3VA: An enemy ally's base attack becomes 0.
struct om133 final : SpecificCard {
    void Init() override {
        Armor("Punisher's Gauntlets", {.cost = 5,
                                       .defense = 3,
                                       .durability = 4,
                                       .rarity = Rare,
                                       .use = Warrior,
                                       .abilityCost = 3,
                                       .abilityTargets = 1});
        parent->UsesShadowEnergy = true;
    }
    CardList GetAbilityTargets() override { return GetTargets_EnemyAllies(); }
    void OnUseAbility() override {
        if (IsImmune(FirstTarget())) return;
        FirstTarget()->BaseAttack = 0;
        FirstTarget()->UpdateAttack();
    }
};
