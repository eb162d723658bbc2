#include "cardmodel/SpecificCard.h"

// Attach to your hero. Your Rogue allies cost 1 less.
struct om074 final : SpecificCard {
    void Init() override { Attachment("Good Contacts", {.cost = 3, .rarity = Common, .use = Rogue}); }
    bool CanCast() override { return CanCastAttachmentOnHero(); }
    void OnCast() override { AttachTo(MyHero()); }
    int GetSummoningCostIncrease(Card card) override {
        return IsMyAlly(card) && Has(card->UsableBy, UsableBy::Rogue) ? -1 : 0;
    }
};
