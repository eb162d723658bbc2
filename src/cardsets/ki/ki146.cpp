#include "cardmodel/SpecificCard.h"

// When a friendly Undead ally kills an enemy ally, that ally returns to play under your control as an Undead without
// abilities. Necromancer's Orb loses 1 durability.
struct ki146 final : SpecificCard {
    Card allyToReturn;

    void Init() override {
        Artifact("Necromancer's Orb", {.cost = 4, .durability = 3, .rarity = Uncommon, .use = Shadow});
    }
    void OnTurnEnd() override { allyToReturn = Card(); }
    void OnBeforeDamage(Card card, DamageInfo& di) override {
        const bool isReaped = di.Source && IsMine(di.Source) && di.Source->IsA(Undead) && IsFatal(di, di.Source, card);
        if (isReaped && !IsMine(card) && PassivesOn()) allyToReturn = card;
    }
    void OnEnterGraveyard(Card card) override {
        if (card != allyToReturn) return;
        allyToReturn = Card();
        if (card->OriginalCardType != CardTypeEnum::Ally) return;  // an awakened artifact has no health of its own
        if (!GameModel::GraveyardContains(card) || !card->CanCastOnSpecifiedSide(MySide())) return;
        card->RemoveAttachCards(OwnerSideEnum::Unset);
        GameModel::RemoveGraveyard(card, true);  // as it was: no Undead of mine leaves my graveyard
        MakeUndead(card);
        Revive(card);
    }
    // The end of its destruction has printed it anew.
    void OnCardRevived(Card card) override {
        if (card->RevivedBy != parent) return;
        MakeUndead(card);
        card->SetForceInfoPanels({"Lost all abilities and became an Undead ally."});
        card->RefreshDisplay();
        LoseDurability();
    }

private:
    void MakeUndead(Card card) const {
        card->LoseScript();
        card->CardType = CardTypeEnum::Ally;
        card->CardSubType = Undead;
        card->Keywords = KeywordAbilities::None;
        card->HasNoAbilities = card->SummonedAlready = true;
        card->OwnerSide = MySide();
    }
};
