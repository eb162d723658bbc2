#include "cardmodel/SpecificCard.h"

// Put an item from a graveyard into your hand.
struct om078 final : SpecificCard {
    void Init() override {
        Ability("Procured and Restored", {.cost = 2, .rarity = Common, .use = Rogue, .targets = 1});
    }
    CardList GetTargets() override {
        return InGraveyards([](Card card) { return card->IsItem(); });
    }
    void OnCast() override {
        TakeFromGraveyard(FirstTarget());
        MoveCastCardToGraveyard();
    }
};
