/*
 * An ally whose health rises with the crew of its side's ship and that moves into that crew when
 * destroyed. The move runs in steps: OnDestroyed notes the side, OnEnterGraveyard takes the card
 * out of the graveyard and hands it to the ship, and OnRevived turns it into an attachment.
 */
#include "cardmodel/SpecificCard.h"

// Seabound Immortal has +1 health for each crew member of your ship. When it is destroyed, it joins the crew of your
// ship.
struct ki026 final : SpecificCard {
    bool joinsCrew = false;
    OwnerSideEnum sideToJoin = OwnerSideEnum::Player;

    void Init() override {
        Ally("Seabound Immortal",
             {.cost = 3, .attack = 4, .health = 2, .sub = Pirate, .rarity = Uncommon, .use = Shadow});
    }
    int GetHealthValueChange(Card card) override {
        return card == parent && MyShip() && PassivesOn() ? MyShip()->Script().CrewSize() : 0;
    }
    void OnDestroyed(Card card, OwnerSideEnum beforeDestroyedOwnerSide) override {
        if (card != parent || !GameModel::GetShipForSide(beforeDestroyedOwnerSide) || !PassivesOn()) return;
        joinsCrew = true;
        sideToJoin = beforeDestroyedOwnerSide;
    }
    void OnEnterGraveyard(Card card) override {
        // The exchange clears the flag as it reads it, so one destruction gives at most one move,
        // even if no ship is left by now.
        if (card != parent || !std::exchange(joinsCrew, false)) return;
        Card ship = GameModel::GetShipForSide(sideToJoin);
        if (!ship || !GameModel::GraveyardContains(card)) return;
        GameModel::RemoveGraveyard(card, true);
        card->ResetCard(OwnerSideEnum::Unset);
        card->OwnerSide = ship->OwnerSide;
        ship->Script().AllyJoinsCrew(card);
        // Naming the card as its own reviver lets OnRevived tell this move from a revival by
        // another card.
        card->RevivedBy = card;
        card->Revived = true;
    }
    // The end of its destruction has printed it anew.
    void OnRevived() override {
        if (parent->RevivedBy != parent) return;
        parent->CardType = CardTypeEnum::Ability;
        parent->CardSubType = CardSubTypeEnum::Attachment;
        parent->SetFullyExhausted(false);
        parent->SetAbilityExhausted(false);
        parent->SetNeverBeenReadied(false);
        parent->AttachedTo = parent->listedIn;
    }
};
