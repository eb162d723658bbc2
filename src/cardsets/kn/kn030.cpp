#include "cardmodel/SpecificCard.h"

// When Tenacious Buccaneer is discarded from a hand or deck, put it into play.
struct kn030 final : SpecificCard {
    void Init() override {
        Ally("Tenacious Buccaneer", {.cost = 3, .attack = 3, .health = 3, .sub = Pirate, .rarity = Rare, .use = Human});
    }
    void AfterDiscardedFromAnywhere(OwnerSideEnum side, bool) override {
        if (!GameModel::GraveyardContains(parent)) return;
        parent->OwnerSide = side;
        ReturnToPlay(parent);
    }
};
