#include "cardmodel/SpecificCard.h"

// When Sun-blighted One enters play, your hero gains 1 shadow energy and the enemy hero takes 1 damage. If it wasn't
// summoned, it gains +2 attack and +1 health.
struct om046 final : SpecificCard {
    void Init() override {
        Ally("Sun-blighted One", {.cost = 3, .attack = 3, .health = 3, .rarity = Uncommon, .use = Mage});
    }
    void OnSummonedOrEnteredPlay(Card card) override {
        if (card != parent || !PassivesOn()) return;
        MyHero()->SetShadowEnergy(MyHero()->ShadowEnergy + 1);
        DealDamage(TheirHero(), 1);
        if (parent->SummonedAlready && !parent->SummonedFromCrew) Gain(parent, 2, 1);
    }
};
