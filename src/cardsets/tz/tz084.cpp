/*
 * Shields the ally it is attached to and brings it back after death in two steps: OnDestroyed
 * notes the kill, and OnEnterGraveyard acts on that note once the card has arrived.
 */
#include "cardmodel/SpecificCard.h"

// Attach to a friendly ally. Damage to it is reduced by 1. When it is killed, return it to its owner's hand.
struct tz084 final : SpecificCard {
    bool hostWasKilled = false;

    void Init() override { Attachment("Safe Return", {.cost = 2, .rarity = Common, .use = Priest, .targets = 1}); }
    CardList GetTargets() override { return GetTargets_FriendlyAllies_ForAttachment(); }
    int GetDamageReduction(Card check, int, Card, bool, AttackTypeEnum, bool) override {
        return IsMyHost(check) ? 1 : 0;
    }
    void OnDestroyed(Card card, OwnerSideEnum) override {
        if (IsMyHost(card)) hostWasKilled = true;
    }
    void OnEnterGraveyard(Card card) override {
        // The exchange clears the note even if the card has already left the graveyard, so one
        // kill gives at most one return. A host that arrives without having been destroyed stays
        // there.
        if (!IsMyHost(card) || !std::exchange(hostWasKilled, false) || !GameModel::GraveyardContains(card)) return;
        if (CheckHandSize(card, true)) ReturnToHand(card);
    }
    std::string GetPopupContentForCard(Card check) override {
        return IsMyHost(check) ? Popup(
                                     "Damage to this ally is reduced by 1. When this ally is killed, it is returned to "
                                     "its owner's hand.")
                               : "";
    }
};
