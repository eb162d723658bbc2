/*
 * An attachment whose health bonus is the answer to a query, not a value written to the host.
 */
#include "cardmodel/SpecificCard.h"

// Attach to a friendly ally. It has +5 health.
struct va129 final : SpecificCard {
    void Init() override { Attachment("Life Infusion", {.cost = 2, .rarity = Common, .use = Elemental, .targets = 1}); }
    CardList GetTargets() override { return GetTargets_FriendlyAllies_ForAttachment(); }
    void OnCast() override {
        AttachTo(FirstTarget());
        DoNewEffect(healBuff, FirstTarget());
    }
    // Only the host gets the 5; for any other card the answer is 0, even a friendly one.
    int GetHealthValueChange(Card card) override { return IsMyHost(card) ? 5 : 0; }
    std::string GetPopupContentForCard(Card check) override { return IsMyHost(check) ? Popup("+5 health.") : ""; }
};
