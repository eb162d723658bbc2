#include "cardmodel/SpecificCard.h"

// Friendly allies have +2 health.
struct om134 final : SpecificCard {
    void Init() override {
        Armor("Breastplate of Vitality",
              {.cost = 4, .defense = 1, .durability = 4, .rarity = Rare, .use = Priest | Elemental});
    }
    int GetHealthValueChange(Card card) override { return IsMyAlly(card) && PassivesOn() ? 2 : 0; }
    std::string GetPopupContentForCard(Card check) override {
        return GetHealthValueChange(check) ? Popup("+2 health.") : "";
    }
};
