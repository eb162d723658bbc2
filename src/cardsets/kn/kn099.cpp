#include "cardmodel/SpecificCard.h"

// Attach to an enemy ally. It can't attack. When Zail's Hymn leaves play, put that ally on the bottom of its owner's
// deck.
struct kn099 final : SpecificCard {
    void Init() override { Attachment("Zail's Hymn", {.cost = 3, .rarity = Uncommon, .use = Priest, .targets = 1}); }
    CardList GetTargets() override { return GetTargets_EnemyAllies_ForAttachment(); }
    bool CanAttack(Card check) override { return !Afflicts(check); }
    void Detach(bool dontKill, bool parentLeftPlay) override {
        Card host = parent->AttachedTo;
        SpecificCard::Detach(dontKill, parentLeftPlay);
        if (!GameModel::StillInPlayAndAlive(host) || GameModel::CheckHasSteadfast(host) ||
            GameModel::CheckImmuneToEnemyAttachments(host))
            return;
        host->ResetCard(OwnerSideEnum::Unset);
        GameModel::RemoveAlly(host);
        PutUnderOwnersDeck(host);
        UpdateHand(false);
    }
    std::string GetPopupContentForCard(Card check) override { return Afflicts(check) ? Popup("Can't attack.") : ""; }
};
