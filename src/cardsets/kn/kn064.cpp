/*
 * Both the attack bonus and steadfast are worked out on every query, so nothing is stored or
 * undone.
 */
#include "cardmodel/SpecificCard.h"

// Steadfast. Yari Vanguard has +1 attack while all your allies are Yari.
struct kn064 final : SpecificCard {
    void Init() override {
        Ally("Yari Vanguard", {.cost = 3, .attack = 2, .health = 5, .sub = Yari, .rarity = Common, .use = Warrior});
    }
    bool CheckHasSteadfast(Card check) override { return check == parent; }
    int GetAttackValueChange(Card card) override {
        // Alone on the board it has the bonus; with 2 Yari among 3 allies, 2 != 3 gives 0.
        return card == parent && MyAllies(Yari).Count() == MyAllies().Count() && PassivesOn() ? 1 : 0;
    }
    std::string GetPopupContentForCard(Card check) override { return AttackPopup(check); }
};
