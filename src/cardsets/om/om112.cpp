#include "cardmodel/SpecificCard.h"

// Enemy allies have -1 health. 3VA: Destroy Contaminated Water. Both players can use this ability.
struct om112 final : SpecificCard {
    void Init() override {
        Artifact("Contaminated Water", {.cost = 3, .rarity = Common, .use = Shadow, .abilityCost = 3});
        parent->UsableByAnyone = true;
        parent->UsesShadowEnergy = true;
    }
    void OnUseAbility() override { Destroy(parent); }
    int GetHealthValueChange(Card card) override { return card->IsAlly() && !IsMine(card) && PassivesOn() ? -1 : 0; }
    std::string GetPopupContentForCard(Card check) override {
        return GetHealthValueChange(check) ? Popup("-1 health.") : "";
    }
};
