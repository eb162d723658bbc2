#include "cardmodel/SpecificCard.h"

// Attach to your hero. Enemy allies that are destroyed during your turn while disabled or poisoned become your
// resources.
struct om053 final : SpecificCard {
    CardList bounty;

    void Init() override { Attachment("Bounty Hunter", {.cost = 2, .rarity = Common, .use = Hunter}); }
    bool CanCast() override { return CanCastAttachmentOnHero(); }
    void OnCast() override { AttachTo(MyHero()); }
    void OnTurnStart() override { bounty.Clear(); }
    void OnDestroyed(Card card, OwnerSideEnum beforeDestroyedOwnerSide) override {
        if (!IsMyTurn() || !card->IsAlly() || beforeDestroyedOwnerSide == MySide()) return;
        if (card->IsDisabled() || card->IsPoisoned) bounty.Add(card);
    }
    void OnEnterGraveyard(Card card) override {
        if (!bounty.Contains(card)) return;
        bounty.Remove(card);
        TakeAsResource(card);
    }
};
