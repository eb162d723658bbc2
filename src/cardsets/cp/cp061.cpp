#include "cardmodel/SpecificCard.h"

// Attach to your weapon. Once each turn, when a card of your opponent is discarded during your turn, they discard a
// random card from their hand.
struct cp061 final : SpecificCard {
    bool hasTriggered = false;

    void Init() override {
        Attachment("Sigismund's Extortion", {.cost = 2, .rarity = Legendary, .use = Rogue, .targets = 1});
    }
    CardList GetTargets() override { return GetTargets_MyWeapon_ForAttachment(); }
    void OnDiscardFromHand(OwnerSideEnum side, Card) override { Extort(side); }
    void OnDiscardFromDeck(OwnerSideEnum side, Card) override { Extort(side); }
    void OnTurnStart() override { hasTriggered = false; }

private:
    void Extort(OwnerSideEnum side) {
        if (!IsMyTurn() || side == MySide() || hasTriggered || !PassivesOn()) return;
        hasTriggered = true;
        DiscardAtRandom(side);
    }
};
