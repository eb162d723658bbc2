#include "cardmodel/SpecificCard.h"

// 0VA: Deal damage to an enemy ally equal to Gemstone Javelin's attack and durability. Destroy Gemstone Javelin, or
// exile it if its base attack is higher than 1.
struct tz175 final : SpecificCard {
    void Init() override {
        Weapon("Gemstone Javelin", {.cost = 4,
                                    .attack = 1,
                                    .durability = 4,
                                    .rarity = Rare,
                                    .use = Warrior | Elemental,
                                    .abilityCost = 0,
                                    .abilityTargets = 1});
        parent->UsesShadowEnergy = true;
    }
    CardList GetAbilityTargets() override { return GetTargets_EnemyAllies(); }
    void OnUseAbility() override {
        const int damage = parent->Attack + parent->Durability;
        BlockInput(1.5f);
        if (!IsImmune(FirstTarget())) SpellDamage(FirstTarget(), damage);
        if (parent->BaseAttack > 1)
            GameModel::Exile(parent, true, false);
        else
            Destroy(parent);
    }
    Card AI_PickBestTarget() override {
        return BestTargetForDamage(GetAbilityTargets(), parent->Attack + parent->Durability);
    }
};
