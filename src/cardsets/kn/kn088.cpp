#include "cardmodel/SpecificCard.h"

// Attach to your hero. When a friendly ally that costs 4 or less is destroyed, it becomes one of its owner's
// resources.
struct kn088 final : SpecificCard {
    CardList alliesToBecomeResources;

    void Init() override { Attachment("Anmor's Call", {.cost = 4, .rarity = Uncommon, .use = Hunter}); }
    bool CanCast() override { return CanCastAttachmentOnHero(); }
    void OnCast() override { AttachTo(GameModel::GetHero()); }
    void OnDestroyed(Card card, OwnerSideEnum beforeDestroyedOwnerSide) override {
        if (card->IsAlly() && beforeDestroyedOwnerSide == MySide() && card->CastCost <= 4)
            alliesToBecomeResources.Add(card);
    }
    void OnEnterGraveyard(Card card) override {
        if (alliesToBecomeResources.Remove(card) && GameModel::GraveyardContains(card)) BecomeResource(card);
    }
    void OnTurnStart() override { alliesToBecomeResources.Clear(); }
    void OnTurnEnd() override { alliesToBecomeResources.Clear(); }
};
