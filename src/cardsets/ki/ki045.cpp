/*
 * An ally that comes back after its destruction as an attachment on a random enemy ally, and takes
 * over that host when it dies. OnDestroyed notes the side, OnEnterGraveyard picks the host, and
 * OnRevived attaches the card. When the host later reaches the graveyard, OnEnterGraveyard passes
 * it to TakeHost.
 */
#include "cardmodel/SpecificCard.h"

// When Kyberian Vampirarch is destroyed, attach it to a random enemy ally. That ally is disabled. When it dies, it
// returns to play under your control as a Kyberian ally.
struct ki045 final : SpecificCard {
    bool returnsToPlay = false;
    OwnerSideEnum sideBeforeGraveyard = OwnerSideEnum::Player;

    void Init() override {
        Ally("Kyberian Vampirarch",
             {.cost = 4, .attack = 2, .health = 6, .sub = Kyberian, .rarity = Uncommon, .use = Shadow});
    }
    void OnDestroyed(Card card, OwnerSideEnum beforeDestroyedOwnerSide) override {
        // A card that is already attached doesn't start the cycle again when it is destroyed.
        if (card != parent || parent->AttachedTo || !PassivesOn()) return;
        returnsToPlay = true;
        sideBeforeGraveyard = beforeDestroyedOwnerSide;
    }
    void OnEnterGraveyard(Card card) override {
        if (!GameModel::GraveyardContains(card)) return;
        if (IsMyHost(card) && card->IsAlly()) {
            TakeHost(card);
        } else if (card == parent && std::exchange(returnsToPlay, false)) {
            CardList hosts = Where(GameModel::Allies(OppositeOf(sideBeforeGraveyard)), [this](Card ally) {
                // Allies that already carry a copy of this card are left out. With no host to
                // choose, the card stays in the graveyard.
                return !ally->HasAttached(parent->CardNumber, parent->CardSet) &&
                       !GameModel::CheckImmuneToEnemyAttachments(ally);
            });
            if (hosts.IsEmpty()) return;
            card->RemoveAttachCards(OwnerSideEnum::Unset);
            GameModel::RemoveGraveyard(card, true);
            card->Revived = true;
            card->RevivedBy = card;
            // RevivedData carries the chosen host over to OnRevived.
            card->RevivedData = hosts[GameModel::RandomRange(0, hosts.Count())];
        }
    }
    // The end of its destruction has printed it anew.
    void OnRevived() override {
        // Emptying RevivedData before the checks keeps an old host from being used in a later
        // revival.
        Card host = std::exchange(parent->RevivedData, Card());
        if (parent->RevivedBy != parent || !host) return;
        parent->CardType = CardTypeEnum::Ability;
        parent->CardSubType = CardSubTypeEnum::Attachment;
        AttachTo(host);
    }

private:
    void TakeHost(Card host) const {
        // The card and its side are read first, because the next call strips the host of its
        // attachments, this one included.
        Card vampirarch = parent;
        const OwnerSideEnum side = MySide();
        host->RemoveAttachCards(OwnerSideEnum::Unset);
        // A host that wasn't an ally originally stays in the graveyard, by now without its
        // attachments.
        if (!host->CanCastOnSpecifiedSide(side) || host->OriginalCardType != CardTypeEnum::Ally) return;
        GameModel::RemoveGraveyard(host, true);
        host->CardSubType = Kyberian;
        host->OwnerSide = side;
        host->SummonedAlready = true;
        GameModel::AddAllyWithoutSummoning(host);
        host->Revived = true;
        host->RevivedBy = vampirarch;
    }
};
