#include "cardmodel/SpecificCard.h"

// 1D: Deal 1 damage, and 1 more for each crew member, to an enemy ally. Then an ally from your hand joins the crew.
struct ki194 final : SpecificCard {
    void Init() override {
        Ship("War Galleon", {.cost = 3,
                             .durability = 4,
                             .rarity = Uncommon,
                             .use = Warrior | Priest,
                             .abilityCost = 1,
                             .abilityTargets = 2});
        parent->UsesDurability = true;
    }
    CardList GetAbilityTargets() override { return targets.IsEmpty() ? GetTargets_EnemyAllies() : HandAllies(); }
    void OnUseAbility() override {
        SpellDamage(FirstTarget(), CrewSize() + 1);
        if (targets.Count() > 1 && GameModel::HandContains(targets[1])) JoinCrew(targets[1]);
        LoseDurability();
        ClearTargets();
    }
};
