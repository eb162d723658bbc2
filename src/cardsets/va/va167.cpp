#include "cardmodel/SpecificCard.h"

// When a friendly ally is destroyed, draw a card.
struct va167 final : SpecificCard {
    CardList alliesToDrawFor;  // destroyed, but not in the graveyard yet

    void Init() override {
        Armor("Wrath of the Forest",
              {.cost = 4, .defense = 1, .durability = 4, .rarity = Rare, .use = Hunter | Vorrak});
    }
    void OnDestroyed(Card card, OwnerSideEnum beforeDestroyedOwnerSide) override {
        if (card->IsAlly() && beforeDestroyedOwnerSide == MySide() && PassivesOn()) alliesToDrawFor.Add(card);
    }
    void OnEnterGraveyard(Card card) override {
        if (alliesToDrawFor.Contains(card) && PassivesOn()) {
            Draw();
            alliesToDrawFor.Remove(card);
        }
    }
};
