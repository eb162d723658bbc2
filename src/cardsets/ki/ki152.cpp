#include "cardmodel/SpecificCard.h"

// 1D: Until your next turn, allies have no passive abilities in the turn in which they are summoned.
struct ki152 final : SpecificCard {
    bool isActive = false;

    void Init() override {
        Artifact("Diffusion Gate", {.cost = 3, .durability = 4, .rarity = Uncommon, .use = Neutral, .abilityCost = 1});
        parent->UsesDurability = true;
    }
    void OnUseAbility() override {
        isActive = true;
        LoseDurability();
    }
    void OnTurnStart() override { isActive = false; }
    bool CheckCanUsePassiveAbilities(Card check) override {
        return !isActive || !check->IsAlly() || !check->JustSummoned;
    }
    std::string GetPopupContentForCard(Card check) override {
        return CheckCanUsePassiveAbilities(check) ? "" : Popup("Lost all passive abilities");
    }
};
