#include "cardmodel/SpecificCard.h"

// Steadfast. Has +1 attack for each Aldmor ally you control. Your opponent can't play locations.
struct tz111 final : SpecificCard {
    void Init() override {
        Ally("Stardust Descender", {.cost = 1,
                                    .attack = 0,
                                    .health = 3,
                                    .sub = Aldmor,
                                    .rarity = Common,
                                    .use = Elemental,
                                    .attackType = Claw});
    }
    bool CheckHasSteadfast(Card check) override { return check == parent && PassivesOn(); }
    int GetAttackValueChange(Card card) override {
        return card == parent && PassivesOn() ? MyAllies(Aldmor).Count() : 0;
    }
    std::string GetPopupContentForCard(Card check) override { return AttackPopup(check); }
};
