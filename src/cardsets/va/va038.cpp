#include "cardmodel/SpecificCard.h"

// When Tainted Oracle is destroyed, draw 2 cards.
struct va038 final : SpecificCard {
    void Init() override {
        Ally("Tainted Oracle", {.cost = 4, .attack = 2, .health = 2, .rarity = Rare, .use = Human});
    }
    void OnDestroyed(Card card, OwnerSideEnum beforeDestroyedOwnerSide) override {
        if (card != parent || !PassivesOn()) return;
        GameModel::Draw(beforeDestroyedOwnerSide);
        GameModel::Draw(beforeDestroyedOwnerSide);
    }
};
