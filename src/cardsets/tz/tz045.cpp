#include "cardmodel/SpecificCard.h"

// Costs 1 less for each Aldmor ally you control. Has +1 attack for each shadow energy of your hero.
struct tz045 final : SpecificCard {
    void Init() override {
        Ally("Ancient of Aldmor",
             {.cost = 7, .attack = 3, .health = 9, .sub = Aldmor, .rarity = Epic, .use = Neutral, .attackType = Claw});
    }
    int GetAttackValueChange(Card card) override {
        return card == parent && PassivesOn() ? int(MyHero()->ShadowEnergy) : 0;
    }
    int GetSummoningCostIncrease(Card card) override { return card == parent ? -MyAllies(Aldmor).Count() : 0; }
    std::string GetPopupContentForCard(Card check) override { return AttackPopup(check); }
};
