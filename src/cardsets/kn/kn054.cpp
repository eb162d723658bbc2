#include "cardmodel/SpecificCard.h"

// When Brimstone Devourer is discarded from your hand or deck, deal 3 Fire damage to the enemy ally with the lowest
// health.
struct kn054 final : SpecificCard {
    void Init() override {
        Ally("Brimstone Devourer", {.cost = 3,
                                    .attack = 2,
                                    .health = 5,
                                    .sub = Homunculus,
                                    .rarity = Rare,
                                    .use = Shadow,
                                    .attackType = Fire});
    }
    void AfterDiscardedFromAnywhere(OwnerSideEnum side, bool) override {
        SpellDamage(Weakest(GameModel::Allies(OppositeOf(side))), 3, Fire);
    }
};
