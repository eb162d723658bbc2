#include "cardmodel/SpecificCard.h"

// Karlstrad, Ruler of Gaderi has +1 attack for each other friendly ally. It can't be frozen or disabled.
struct om151 final : SpecificCard {
    void Init() override {
        Ally("Karlstrad, Ruler of Gaderi",
             {.cost = 6, .attack = 4, .health = 8, .rarity = Legendary, .use = Human, .unique = true});
    }
    int GetAttackValueChange(Card card) override {
        return card == parent && PassivesOn() ? std::max(0, MyAllies().Count() - 1) : 0;
    }
    bool CanBeIncapacitated() override { return !PassivesOn(); }
    std::string GetPopupContentForCard(Card check) override { return AttackPopup(check); }
};
