/*
 * Armor whose ability strengthens one chosen ally and, in the same use, all friendly protectors.
 */
#include "cardmodel/SpecificCard.h"

// 1D: A friendly ally gains +1 attack. Friendly allies with protector gain +1 health.
struct kn175 final : SpecificCard {
    void Init() override {
        Armor("Rilard's Buckler", {.cost = 2,
                                   .defense = 1,
                                   .durability = 3,
                                   .rarity = Rare,
                                   .use = Warrior | Priest,
                                   .abilityCost = 1,
                                   .abilityTargets = 1});
        parent->UsesDurability = true;
    }
    CardList GetAbilityTargets() override { return GetTargets_FriendlyAllies(); }
    void OnUseAbility() override {
        FirstTarget()->GainBaseAttack(1);
        // Runs over a list of its own, apart from the one in play. The chosen ally isn't skipped:
        // if it has protector, it gains both 1 attack and 1 health.
        for (Card ally : CardList(MyAllies()))
            if (GameModel::CheckIsProtector(ally)) ally->GainHealth(1);
        LoseDurability();
    }
};
