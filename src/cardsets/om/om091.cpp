/*
 * An ally that is cheaper and stronger while HasCompany finds another living Elemental ally.
 */
#include "cardmodel/SpecificCard.h"

// While another Elemental ally is in play, Flare costs 1 less and has +1 attack.
struct om091 final : SpecificCard {
    void Init() override {
        Ally("Flare", {.cost = 2, .attack = 1, .health = 3, .rarity = Common, .use = Elemental, .attackType = Fire});
    }
    // Cost goes from 2 to 1, however many such allies there are. Unlike the attack bonus, the
    // discount doesn't depend on PassivesOn.
    int GetSummoningCostIncrease(Card card) override { return card == parent && HasCompany() ? -1 : 0; }
    int GetAttackValueChange(Card card) override { return card == parent && HasCompany() && PassivesOn() ? 1 : 0; }
    std::string GetPopupContentForCard(Card check) override { return AttackPopup(check); }

private:
    bool HasCompany() const {
        // Flare must skip itself, or it would be its own company once in play.
        return Any(AllAllies(), [this](Card ally) {
            return ally != parent && ally->CurHealth > 0 && Has(ally->UsableBy, UsableBy::Elemental);
        });
    }
};
