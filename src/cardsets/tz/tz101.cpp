#include "cardmodel/SpecificCard.h"

// Attach to your hero. While it has ambush, your allies have ambush and cost 1 less.
struct tz101 final : SpecificCard {
    void Init() override { Attachment("Dark Infiltrator", {.cost = 2, .rarity = Uncommon, .use = Vorrak}); }
    bool CanCast() override { return CanCastAttachmentOnHero(); }
    void OnCast() override { AttachTo(MyHero()); }
    bool CheckHasAmbush(Card check) override {
        return IsMyAlly(check) && GameModel::CheckHasAmbush(parent->AttachedTo);
    }
    int GetSummoningCostIncrease(Card card) override { return CheckHasAmbush(card) ? -1 : 0; }
};
