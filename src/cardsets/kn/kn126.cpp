/*
 * Trades its own health for cards, paying with shadow energy instead of resources.
 */
#include "cardmodel/SpecificCard.h"

// Steadfast. 0VA: Stardust Extractor loses 1 health. Draw a card.
struct kn126 final : SpecificCard {
    void Init() override {
        Ally("Stardust Extractor", {.cost = 4,
                                    .attack = 2,
                                    .health = 6,
                                    .rarity = Common,
                                    .use = Elemental,
                                    .attackType = Claw,
                                    .abilityCost = 0});
        parent->UsesShadowEnergy = true;
    }
    void OnUseAbility() override {
        // The loss is a negative health gain, not dealt damage, and comes before the draw. From 6
        // health, two uses leave 4.
        parent->GainHealth(-1, parent);
        Draw();
    }
    bool CheckHasSteadfast(Card check) override { return check == parent; }
};
