/*
 * Counts the attack bonus anew at each query, so no total is stored.
 */
#include "cardmodel/SpecificCard.h"

// Mountain Wolf has +1 attack for each other friendly Wild ally.
struct cp018 final : SpecificCard {
    void Init() override {
        Ally("Mountain Wolf",
             {.cost = 3, .attack = 3, .health = 3, .sub = Wild, .rarity = Common, .use = Neutral, .attackType = Claw});
    }
    int GetAttackValueChange(Card card) override {
        if (card != parent || !PassivesOn()) return 0;
        // Allies at 0 health don't count: beside two living Wild allies and a fallen one, the
        // bonus is 2.
        return Where(MyAllies(Wild), [this](Card ally) { return ally != parent && ally->CurHealth > 0; }).Count();
    }
    std::string GetPopupContentForCard(Card check) override { return AttackPopup(check); }
};
