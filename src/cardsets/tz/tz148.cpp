#include "cardmodel/SpecificCard.h"

// When you play Shadow Cannon, your hero gains 2 shadow energy if you control an Aldmor ally. 4VA: Deal 4 damage to a
// hero or ally.
struct tz148 final : SpecificCard {
    void Init() override {
        Artifact("Shadow Cannon", {.cost = 4, .rarity = Rare, .use = Neutral, .abilityCost = 4, .abilityTargets = 1});
        parent->UsesShadowEnergy = true;
    }
    void OnCast() override {
        const bool isSummoned = !parent->SummonedAlready;
        GameModel::AddItem(parent);
        if (isSummoned && !MyAllies(Aldmor).IsEmpty() && PassivesOn())
            MyHero()->SetShadowEnergy(MyHero()->ShadowEnergy + 2);
    }
    CardList GetAbilityTargets() override {
        CardList all = GetTargets_AllFriendly();
        all.Add(GetTargets_AllEnemies());
        return all;
    }
    void OnUseAbility() override {
        BlockInput(1);
        SpellDamage(FirstTarget(), 4);
    }
    Card AI_PickBestTarget() override { return BestTargetForDamage(GetTargets_AllEnemies(), 4); }
};
