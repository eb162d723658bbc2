#include "cardmodel/SpecificCard.h"

// Attach to your hero. When one of your items is destroyed, draw a card.
struct om055 final : SpecificCard {
    void Init() override { Attachment("Survivalist", {.cost = 4, .rarity = Common, .use = Hunter}); }
    bool CanCast() override { return CanCastAttachmentOnHero(); }
    void OnCast() override { AttachTo(MyHero()); }
    void OnDestroyed(Card card, OwnerSideEnum beforeDestroyedOwnerSide) override {
        if (card->IsItem() && beforeDestroyedOwnerSide == MySide()) Draw();
    }
};
