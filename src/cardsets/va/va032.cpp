#include "cardmodel/SpecificCard.h"

// During your turn, friendly allies have +1 attack.
struct va032 final : SpecificCard {
    void Init() override {
        Ally("Aldon the Brave",
             {.cost = 3, .attack = 2, .health = 4, .rarity = Uncommon, .use = Human, .unique = true});
    }
    int GetAttackValueChange(Card card) override { return IsMyTurn() && IsMyAlly(card) && PassivesOn() ? 1 : 0; }
    std::string GetPopupContentForCard(Card check) override {
        return GetAttackValueChange(check) ? Popup("+1 attack.") : "";
    }
};
