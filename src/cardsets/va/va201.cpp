#include "cardmodel/SpecificCard.h"

// Heroes don't gain shadow energy at the start of their turns.
struct va201 final : SpecificCard {
    void Init() override {
        Ally("Corrupted Angel", {.cost = 5, .attack = 3, .health = 6, .rarity = Legendary, .use = Neutral});
    }
    bool CheckCanGenerateShadowEnergy(Card) override { return false; }
    std::string GetPopupContentForCard(Card check) override {
        return check->IsHero() ? Popup("Doesn't generate shadow energy.") : "";
    }
};
