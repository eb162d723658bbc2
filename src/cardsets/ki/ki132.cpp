#include "cardmodel/SpecificCard.h"

// Friendly Felinian allies have +1 health. Your allies without a race count as Felinians.
//
// Whom it makes a Felinian is decided by the match model, which asks for this card by its number.
struct ki132 final : SpecificCard {
    void Init() override { Artifact("Felinian Archway", {.cost = 2, .rarity = Common, .use = Human}); }
    int GetHealthValueChange(Card card) override {
        return IsMyAlly(card) && GameModel::IsAllyWithAlignment(card, Felinian) && PassivesOn() ? 1 : 0;
    }
    std::string GetPopupContentForCard(Card check) override {
        return GetHealthValueChange(check) ? Popup("+1 health.") : "";
    }
};
