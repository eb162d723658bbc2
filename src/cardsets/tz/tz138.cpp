#include "cardmodel/SpecificCard.h"

// 1VA: Target ally gains 1 attack. Striker gains 1 durability. At 3 durability, it awakens.
struct tz138 final : SpecificCard {
    void Init() override {
        Artifact("Striker",
                 {.cost = 2, .durability = 1, .rarity = Common, .use = Shadow, .abilityCost = 1, .abilityTargets = 1});
        parent->UsesShadowEnergy = true;
        parent->DisplayKeywords = Awakens;
    }
    bool CanUseAbility() override { return parent->IsItem() && SpecificCard::CanUseAbility(); }
    CardList GetAbilityTargets() override { return GetTargets_AllAllies(); }
    void OnUseAbility() override {
        FirstTarget()->GainBaseAttack(1);
        GainDurability(parent, 1);
        if (parent->Durability > 2) GameModel::Awaken(parent);
    }
};
