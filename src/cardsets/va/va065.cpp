/*
 * Raises the hero's health for as long as it stays attached: the bonus is computed whenever the
 * game asks, so there is no stored change to undo.
 */
#include "cardmodel/SpecificCard.h"

// Attach to your hero. Your hero has +10 health.
struct va065 final : SpecificCard {
    void Init() override { Attachment("Enrage", {.cost = 4, .rarity = Common, .use = Warrior}); }
    bool CanCast() override { return CanCastAttachmentOnHero(); }
    void OnCast() override {
        AttachTo(MyHero());
        DoNewEffect(healBuff, MyHero());
    }
    int GetHealthValueChange(Card card) override { return IsMyHost(card) ? 10 : 0; }
    std::string GetPopupContentForCard(Card check) override { return IsMyHost(check) ? Popup("+10 health.") : ""; }
};
