#include "cardmodel/SpecificCard.h"

// When Lightning Elemental is destroyed, it deals Electric damage equal to your hero's shadow energy, up to 4, to the
// enemy ally with the lowest health.
struct cp003 final : SpecificCard {
    void Init() override {
        Ally("Lightning Elemental",
             {.cost = 2, .attack = 3, .health = 1, .rarity = Rare, .use = Mage | Elemental, .attackType = Electric});
    }
    void OnDestroyed(Card card, OwnerSideEnum) override {
        if (card == parent && PassivesOn())
            DealDamage(Weakest(TheirAllies()), std::min(4, int(MyHero()->ShadowEnergy)), Electric);
    }
};
