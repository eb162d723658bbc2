/*
 * Grants its bonuses by answering queries rather than by changing the host. The attack, health and
 * steadfast hooks each ask IsMyHost about the card in question, so nothing has to be undone on the
 * host when the attachment goes.
 */
#include "cardmodel/SpecificCard.h"

// Attach to a friendly Homunculus ally. It has steadfast, +1 attack and +1 health. Draw a card.
struct tz142 final : SpecificCard {
    void Init() override {
        Attachment("Spontaneous Growth", {.cost = 2, .rarity = Common, .use = Neutral, .targets = 1});
    }
    CardList GetTargets() override { return GetTargets_FriendlyTypeAllies_ForAttachment(Homunculus); }
    void OnCast() override {
        AttachTo(FirstTarget());
        Draw();
    }
    int GetAttackValueChange(Card card) override { return IsMyHost(card) ? 1 : 0; }
    int GetHealthValueChange(Card card) override { return IsMyHost(card) ? 1 : 0; }
    bool CheckHasSteadfast(Card check) override { return IsMyHost(check); }
    std::string GetPopupContentForCard(Card check) override { return AttackPopup(check, " attack and +1 health."); }
};
