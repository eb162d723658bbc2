#include "cardmodel/SpecificCard.h"

// Attach to a friendly ally. It has +2 attack. When Permeate is destroyed, it returns to play as an ally with 2 attack
// and 3 health.
struct tz114 final : SpecificCard {
    bool returnsToPlay = false;

    void Init() override { Attachment("Permeate", {.cost = 2, .rarity = Common, .use = Elemental, .targets = 1}); }
    CardList GetTargets() override { return GetTargets_FriendlyAllies_ForAttachment(); }
    int GetAttackValueChange(Card card) override { return IsMyHost(card) ? 2 : 0; }
    std::string GetPopupContentForCard(Card check) override { return AttackPopup(check); }
    void Detach(bool dontKill, bool parentLeftPlay) override {
        returnsToPlay = !dontKill;
        SpecificCard::Detach(dontKill, parentLeftPlay);
    }
    void OnEnterGraveyard(Card card) override {
        if (card != parent || !std::exchange(returnsToPlay, false) || !GameModel::GraveyardContains(parent)) return;
        GameModel::RemoveGraveyard(parent, true);
        TakeForm();
        parent->AddForceInfoPanel("Returned to play with claw attack and no abilities.");
        Revive(parent);
    }
    // Its destruction ends with a reset to the attachment.
    void OnRevived() override {
        if (parent->RevivedBy == parent) TakeForm();
    }

private:
    void TakeForm() { PrintAsAlly(parent, {.attackType = Claw, .attack = 2, .health = 3}); }
};
