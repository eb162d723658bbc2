#include "cardmodel/SpecificCard.h"

// When another friendly Twilight Tribe ally is destroyed, Twilight Champion gains +1 attack and +1 health.
struct kn026 final : SpecificCard {
    void Init() override {
        Ally("Twilight Champion",
             {.cost = 4, .attack = 3, .health = 5, .sub = TwilightTribe, .rarity = Uncommon, .use = Human});
    }
    void OnDestroyed(Card card, OwnerSideEnum beforeDestroyedOwnerSide) override {
        if (beforeDestroyedOwnerSide == MySide() && card->IsAlly() && card->IsA(TwilightTribe) &&
            parent->CurHealth > 0 && PassivesOn())
            Gain(parent, 1, 1);
    }
};
