#include "cardmodel/SpecificCard.h"

// When Plightbred Runt is discarded from your hand or deck, friendly allies gain +1 health, and friendly Homunculus
// allies gain +1 attack.
struct kn036 final : SpecificCard {
    void Init() override {
        Ally("Plightbred Runt", {.cost = 2,
                                 .attack = 3,
                                 .health = 1,
                                 .sub = Homunculus,
                                 .rarity = Common,
                                 .use = Shadow,
                                 .attackType = Ice});
    }
    void AfterDiscardedFromAnywhere(OwnerSideEnum side, bool) override {
        for (Card ally : CardList(GameModel::Allies(side))) Gain(ally, ally->IsA(Homunculus) ? 1 : 0, 1);
    }
};
