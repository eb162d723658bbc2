#include "cardsets/ki/Families.h"

// Duration 2. When you draw a card while your opponent has no allies, deal 1 damage to the enemy hero.
struct ki110 final : LastingSupport<2> {
    void Init() override { Support("Blinding Speed", {.cost = 2, .rarity = Uncommon, .use = Rogue}); }
    void OnCardDrawn(OwnerSideEnum side) override {
        if (side == MySide() && TheirAllies().IsEmpty() && PassivesOn()) TheirHero()->Damage(1);
    }
};
