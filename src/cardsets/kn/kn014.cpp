#include "cardmodel/SpecificCard.h"

// Other friendly Twilight Tribe allies have +2 health.
struct kn014 final : SpecificCard {
    void Init() override {
        Ally("Twilight Lifebringer",
             {.cost = 2, .attack = 1, .health = 4, .sub = TwilightTribe, .rarity = Common, .use = Human});
    }
    int GetHealthValueChange(Card card) override {
        return card != parent && IsMine(card) && card->IsA(TwilightTribe) && PassivesOn() ? 2 : 0;
    }
    std::string GetPopupContentForCard(Card check) override {
        return GetHealthValueChange(check) ? Popup("+2 health.") : "";
    }
};
