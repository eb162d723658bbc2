#include "cardmodel/SpecificCard.h"

// Puwen Bloodhelm has +1 attack while you have fewer allies than your opponent.
struct va026 final : SpecificCard {
    void Init() override {
        Ally("Puwen Bloodhelm", {.cost = 2, .attack = 2, .health = 3, .rarity = Common, .use = Human});
    }
    int GetAttackValueChange(Card card) override {
        return card == parent && PassivesOn() && MyAllies().Count() < TheirAllies().Count() ? 1 : 0;
    }
    std::string GetPopupContentForCard(Card check) override {
        return GetAttackValueChange(check) ? Popup("+1 attack.") : "";
    }
};
