/*
 * Takes the energy straight from the opposing hero, without a target being picked.
 */
#include "cardmodel/SpecificCard.h"

// The enemy hero loses 3 shadow energy.
struct va137 final : SpecificCard {
    void Init() override { Ability("Radiant Sunlight", {.cost = 2, .rarity = Uncommon, .use = Human}); }
    // No target list filters the hero, so the targeting rule has to be asked here, after the null
    // check.
    bool CanCast() override { return TheirHero() && TheirHero()->CanBeTargetedBy(MyHero(), false); }
    bool IsSummonedAbilityTargeted() override { return true; }
    void OnCast() override {
        TheirHero()->SetShadowEnergy(TheirHero()->ShadowEnergy - 3);
        MoveCastCardToGraveyard();
    }
};
