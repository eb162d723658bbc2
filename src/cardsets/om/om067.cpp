#include "cardmodel/SpecificCard.h"

// Attach to your hero. Your other attachments cost 1 less. When one of your attachments on a friendly ally is
// destroyed, shuffle it into your deck.
struct om067 final : SpecificCard {
    void Init() override { Attachment("Divine Connection", {.cost = 2, .rarity = Uncommon, .use = Priest}); }
    bool CanCast() override { return CanCastAttachmentOnHero(); }
    void OnCast() override { AttachTo(MyHero()); }
    int GetSummoningCostIncrease(Card card) override {
        return card != parent && IsMine(card) && card->IsAttachment() ? -1 : 0;
    }
    void OnCardDetached(Card attachedTo, Card removed, bool dontKill, OwnerSideEnum sideBeforeGraveyard,
                        OwnerSideEnum sideForAttachment) override {
        if (dontKill || !removed->IsAttachment() || !attachedTo->IsAlly()) return;
        if (sideForAttachment != MySide() || sideBeforeGraveyard != MySide()) return;
        if (!GameModel::GraveyardContains(removed) && !GameModel::IsCardOrphaned(removed)) return;
        GameModel::RemoveGraveyard(removed, true);
        GameModel::AddDeck(removed);
        GameModel::ShuffleDeck(MySide());
    }
};
