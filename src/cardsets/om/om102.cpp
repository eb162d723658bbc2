#include "cardmodel/SpecificCard.h"

// Friendly allies have +1 health. 3VA: Destroy Nurturing Spring. Both players can use this ability.
struct om102 final : SpecificCard {
    void Init() override {
        Artifact("Nurturing Spring", {.cost = 3, .rarity = Common, .use = Human, .abilityCost = 3});
        parent->UsableByAnyone = true;
        parent->UsesShadowEnergy = true;
    }
    void OnUseAbility() override { Destroy(parent); }
    int GetHealthValueChange(Card card) override { return IsMyAlly(card) && PassivesOn() ? 1 : 0; }
    std::string GetPopupContentForCard(Card check) override {
        return GetHealthValueChange(check) ? Popup("+1 health.") : "";
    }
};
