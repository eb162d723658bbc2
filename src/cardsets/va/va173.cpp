/*
 * Spends shadow energy to raise the health of one friendly ally for each use of the ability.
 */
#include "cardmodel/SpecificCard.h"

// 1VA: A friendly ally gains +1 health.
struct va173 final : SpecificCard {
    void Init() override {
        Armor("Plate Armor", {.cost = 3,
                              .defense = 2,
                              .durability = 2,
                              .rarity = Uncommon,
                              .use = Warrior | Priest,
                              .abilityCost = 1,
                              .abilityTargets = 1});
        parent->UsesShadowEnergy = true;
    }
    CardList GetAbilityTargets() override { return GetTargets_FriendlyAllies(); }
    void OnUseAbility() override {
        // An immune ally can be chosen but gains nothing.
        if (!IsImmune(FirstTarget())) FirstTarget()->GainHealth(1);
    }
    Card AI_PickBestTarget() override {
        // Favors the strongest ally by cost plus attack: cost 3 with 2 attack scores 5, ahead of
        // cost 4 with 0.
        return Best(GetAbilityTargets(), [](Card ally) { return ally->CastCost + ally->Attack; });
    }
};
