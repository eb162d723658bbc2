#include "cardmodel/SpecificCard.h"

// Avenger of the Fallen has +3 attack while 2 or more Templars are in your graveyard.
struct kn029 final : SpecificCard {
    void Init() override {
        Ally("Avenger of the Fallen",
             {.cost = 2, .attack = 1, .health = 4, .sub = Templar, .rarity = Rare, .use = Human, .attackType = Arcane});
    }
    int GetAttackValueChange(Card card) override {
        return card == parent && MyGraveyard(Templar).Count() >= 2 && PassivesOn() ? 3 : 0;
    }
    std::string GetPopupContentForCard(Card check) override { return AttackPopup(check); }
};
