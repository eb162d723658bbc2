#include "cardmodel/SpecificCard.h"

// 0VA: An ally with 4 or less health gains 1 health. Reinforcer gains 1 durability. At 4 durability, it awakens.
struct tz128 final : SpecificCard {
    void Init() override {
        Artifact("Reinforcer",
                 {.cost = 2, .durability = 1, .rarity = Common, .use = Human, .abilityCost = 0, .abilityTargets = 1});
        parent->UsesShadowEnergy = true;
        parent->DisplayKeywords = Awakens;
    }
    bool CanUseAbility() override { return parent->IsItem() && SpecificCard::CanUseAbility(); }
    CardList GetAbilityTargets() override {
        return Where(GetTargets_AllAllies(), [](Card ally) { return ally->CurHealth <= 4; });
    }
    void OnUseAbility() override {
        FirstTarget()->GainHealth(1);
        GainDurability(parent, 1);
        if (parent->Durability > 3) GameModel::Awaken(parent);
    }
};
