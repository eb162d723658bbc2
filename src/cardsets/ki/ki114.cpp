#include "cardmodel/SpecificCard.h"

// Attach to a friendly ally. It becomes a Vorrak. When it kills an enemy ally, that ally returns to play under your
// control as a Vorrak without abilities, and Lycanthropy moves to it.
struct ki114 final : SpecificCard {
    CardList alliesToRevive;

    void Init() override { Attachment("Lycanthropy", {.cost = 3, .rarity = Common, .use = Vorrak, .targets = 1}); }
    CardList GetTargets() override { return GetTargets_FriendlyAllies_ForAttachment(); }
    void OnCast() override {
        SpecificCard::OnCast();
        if (FirstTarget()) FirstTarget()->CardSubType = CardSubTypeEnum::Vorrak;
    }
    void OnBeforeDamage(Card card, DamageInfo& di) override {
        Card host = parent->AttachedTo;
        if (host && IsFatal(di, host, card) && card->OwnerSide != host->OwnerSide) alliesToRevive.Add(card);
    }
    void OnEnterGraveyard(Card card) override {
        if (!alliesToRevive.Remove(card) || !GameModel::GraveyardContains(card)) return;
        card->RemoveAttachCards(OwnerSideEnum::Unset);
        if (!card->CanCastOnSpecifiedSide(MySide()) || card->OriginalCardType != CardTypeEnum::Ally) return;
        GameModel::RemoveGraveyard(card, true);  // its owner's
        card->OwnerSide = MySide();
        card->LoseScript();
        card->HasNoAbilities = true;
        card->Keywords = KeywordAbilities::None;
        ReturnToPlay(card);
        card->RevivedBy = parent;
        card->Revived = true;
    }
    void OnTurnStart() override { alliesToRevive.Clear(); }
    void OnTurnEnd() override { alliesToRevive.Clear(); }
};
