#include "cardmodel/SpecificCard.h"

// Steadfast. While 3 or more Twilight Tribe cards are in your graveyard, Twilight Warden has +2 attack and +1 health.
struct kn025 final : SpecificCard {
    void Init() override {
        Ally("Twilight Warden",
             {.cost = 3, .attack = 3, .health = 4, .sub = TwilightTribe, .rarity = Uncommon, .use = Human});
    }
    bool CheckHasSteadfast(Card check) override { return check == parent; }
    int GetAttackValueChange(Card card) override { return IsRoused(card) ? 2 : 0; }
    int GetHealthValueChange(Card card) override { return IsRoused(card) ? 1 : 0; }
    std::string GetPopupContentForCard(Card check) override { return AttackPopup(check, " attack and +1 health."); }

private:
    bool IsRoused(Card card) const { return card == parent && MyGraveyard(TwilightTribe).Count() >= 3 && PassivesOn(); }
};
