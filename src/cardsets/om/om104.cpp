#include "cardmodel/SpecificCard.h"

// Return an attachment to its owner's hand. If it was attached to a hero or an ally, deal 1 damage to that card.
struct om104 final : SpecificCard {
    void Init() override { Ability("Disrupt Aura", {.cost = 2, .rarity = Common, .use = Human, .targets = 1}); }
    CardList GetTargets() override {
        return Where(GetTargets_AllAttachments(), [this](Card card) { return HasRoomInHand(card->OriginalOwner); });
    }
    void OnCast() override {
        Card attachment = FirstTarget(), host = attachment->AttachedTo;
        if (host->IsHero() || host->IsAlly()) SpellDamage(host, 1);
        if (HasRoomInHand(attachment->OriginalOwner)) attachment->ReturnToHand(true);
        MoveCastCardToGraveyard();
    }
};
