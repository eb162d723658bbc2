#include "cardmodel/SpecificCard.h"

// 0VA: Draw a card. At the start of your next turn, Transporting Golem awakens.
struct tz151 final : SpecificCard {
    bool isActivated = false;

    void Init() override {
        Artifact("Transporting Golem",
                 {.cost = 3, .durability = 1, .rarity = Common, .use = Neutral, .abilityCost = 0});
        parent->UsesShadowEnergy = true;
        parent->DisplayKeywords = Awakens;
    }
    bool CanUseAbility() override { return parent->IsItem(); }
    void OnUseAbility() override {
        isActivated = true;
        Draw();
    }
    void OnTurnStart() override {
        if (isActivated && parent->IsItem()) GameModel::Awaken(parent);
    }
};
