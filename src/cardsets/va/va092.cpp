/*
 * Strengthens its host by adding to attack and health whenever the game asks for them, so both
 * bonuses end with the attachment. A host with 2 attack and 3 health counts as 4 and 4.
 */
#include "cardmodel/SpecificCard.h"

// Attach to a friendly ally. It has +2 attack and +1 health.
struct va092 final : SpecificCard {
    void Init() override { Attachment("Inner Strength", {.cost = 2, .rarity = Common, .use = Priest, .targets = 1}); }
    CardList GetTargets() override { return GetTargets_FriendlyAllies_ForAttachment(); }
    void OnCast() override {
        AttachTo(FirstTarget());
        DoNewEffect(holyBuff, FirstTarget());
    }
    int GetAttackValueChange(Card card) override { return IsMyHost(card) ? 2 : 0; }
    int GetHealthValueChange(Card card) override { return IsMyHost(card) ? 1 : 0; }
    std::string GetPopupContentForCard(Card check) override {
        return IsMyHost(check) ? Popup("+2 attack and +1 health.") : "";
    }
};
