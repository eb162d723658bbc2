/*
 * Sets the hero's shadow energy to its current value plus 3, so 2 becomes 5.
 */
#include "cardmodel/SpecificCard.h"

// Your hero gains 3 shadow energy.
struct va149 final : SpecificCard {
    void Init() override { Ability("Shadow Font", {.cost = 4, .rarity = Uncommon, .use = Shadow}); }
    void OnCast() override {
        MyHero()->SetShadowEnergy(MyHero()->ShadowEnergy + 3);
        MoveCastCardToGraveyard();
    }
};
