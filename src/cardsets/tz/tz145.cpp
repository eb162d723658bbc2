/*
 * An artifact that its ability turns into an ally and that comes back as an artifact once
 * destroyed in that form. The return spans two events: OnDestroyed notes that it died as an ally,
 * and OnEnterGraveyard acts on the note, so they must arrive in that order.
 */
#include "cardmodel/SpecificCard.h"

// 1VA: Clockwork Soldier awakens. When it is destroyed as an ally, it returns to play as an artifact.
struct tz145 final : SpecificCard {
    bool returnsToPlay = false;

    void Init() override {
        Artifact("Clockwork Soldier", {.cost = 4, .rarity = Rare, .use = Neutral, .abilityCost = 1});
        parent->UsesShadowEnergy = true;
        parent->DisplayKeywords = Awakens;
    }
    bool CanUseAbility() override { return parent->IsItem(); }
    void OnUseAbility() override { GameModel::Awaken(parent); }
    void OnDestroyed(Card card, OwnerSideEnum) override {
        if (card == parent && parent->IsAlly() && PassivesOn()) returnsToPlay = true;
    }
    void OnEnterGraveyard(Card card) override {
        // The parent test comes first, so another card entering the graveyard doesn't use up the
        // flag; the exchange then clears it, giving one return per destruction.
        if (card != parent || !std::exchange(returnsToPlay, false) || !GameModel::GraveyardContains(parent)) return;
        parent->RemoveAttachCards(OwnerSideEnum::Unset);
        parent->CardType = CardTypeEnum::Item;
        parent->CardSubType = CardSubTypeEnum::Artifact;
        // Tested after the type is back to artifact; on failure the card stays in the graveyard in
        // that form.
        if (!parent->CanCast()) return;
        GameModel::RemoveGraveyard(parent, true);
        GameModel::AddItem(parent);
        GameModel::Data().ArtifactAtLeast4CcEnteredOrLeftPlayThisTurn = true;
        parent->SummonedAlready = parent->Revived = true;
    }
    void OnRevived() override { parent->MakeReadied(); }
};
