#include "cardmodel/SpecificCard.h"

// When a card is discarded from a hand, Aetherborn Wisp gains +1 attack and +1 health.
struct kn012 final : SpecificCard {
    void Init() override {
        Ally("Aetherborn Wisp", {.cost = 3,
                                 .attack = 2,
                                 .health = 4,
                                 .sub = Homunculus,
                                 .rarity = Common,
                                 .use = Human,
                                 .attackType = Electric});
    }
    void OnDiscardFromHand(OwnerSideEnum, Card) override {
        if (parent->CurHealth > 0 && PassivesOn()) Gain(parent, 1, 1);
    }
};
