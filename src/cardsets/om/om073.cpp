#include "cardmodel/SpecificCard.h"

// Attach to your hero. When a card is discarded from your opponent's hand, draw a card.
struct om073 final : SpecificCard {
    void Init() override { Attachment("Elicit Information", {.cost = 4, .rarity = Common, .use = Rogue}); }
    bool CanCast() override { return CanCastAttachmentOnHero(); }
    void OnCast() override { AttachTo(MyHero()); }
    void OnDiscardFromHand(OwnerSideEnum side, Card) override {
        if (side != MySide()) Draw();
    }
};
