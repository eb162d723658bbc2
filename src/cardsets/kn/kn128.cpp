#include "cardmodel/SpecificCard.h"

// When Reactorary is discarded from a hand or deck, put it into play with 1 less attack and 1 less health.
struct kn128 final : SpecificCard {
    void Init() override {
        Ally("Reactorary",
             {.cost = 3, .attack = 4, .health = 3, .rarity = Uncommon, .use = Elemental, .attackType = Claw});
    }
    void AfterDiscardedFromAnywhere(OwnerSideEnum side, bool) override {
        if (!GameModel::GraveyardContains(parent)) return;
        parent->OwnerSide = side;
        ReturnToPlay(parent);
        Gain(parent, -1, -1);
    }
};
