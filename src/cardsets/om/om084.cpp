#include "cardmodel/SpecificCard.h"

// Destroy all attachments on an ally and attach to it until the end of its controller's next turn. It can't be
// targeted. An enemy ally is disabled.
struct om084 final : SpecificCard {
    int turnsEnded = 0;

    void Init() override {
        Attachment("Lost in the Woods", {.cost = 2, .rarity = Common, .use = Vorrak, .targets = 1});
    }
    CardList GetTargets() override { return GetTargets_AllAllies_ForAttachment(); }
    void OnCast() override {
        Card ally = FirstTarget();
        ally->RemoveAttachCards(OwnerSideEnum::Unset);
        if (!GameModel::AlliesContains(ally)) return MoveCastCardToGraveyard();  // an attachment took it along
        AttachTo(ally);
        turnsEnded = IsMine(ally) ? 0 : 1;
        if (!IsMine(ally)) ally->Disable(2);
    }
    void OnTurnEnd() override {
        if (++turnsEnded < 2) return;
        parent->AttachedTo->DisabledCountdown = 0;
        Destroy(parent);
    }
    bool CanBeTargeted(Card check, Card, bool) override {
        const bool isLost = IsMyHost(check) || check->IsAttachedIn(parent->AttachedTo);
        return !isLost || !GameModel::CheckCanUseHidden(check);
    }
};
