#include "cardmodel/SpecificCard.h"

// When another friendly ally is destroyed, destroy Earthen Protector and put that ally back into play with +2 attack
// and +2 health.
struct va039 final : SpecificCard {
    Card allyToRevive;
    bool allyWasKilledAtEndOfTurn = false;
    Card firstKilledAllyAtEndOfTurn;

    void Init() override {
        Ally("Earthen Protector", {.cost = 5, .attack = 4, .health = 5, .sub = Homunculus, .rarity = Rare,
                                   .use = Human, .attackType = Claw});
    }
    bool CanCast() override { return CanCastOnlyOneAlly(); }
    void OnBeforeDamage(Card damagedCard, DamageInfo& di) override {
        if (damagedCard == parent || !damagedCard->IsAlly() || !IsMine(damagedCard)) return;
        if (di.DamageType != AttackTypeEnum::EndOfTurn) {
            firstKilledAllyAtEndOfTurn = {};
        } else if (!firstKilledAllyAtEndOfTurn) {
            firstKilledAllyAtEndOfTurn = damagedCard;
            di.DamageType = AttackTypeEnum::None;
        }
    }
    void OnDestroyed(Card card, OwnerSideEnum beforeDestroyedOwnerSide) override {
        if (!card->IsAlly() || beforeDestroyedOwnerSide != MySide()) return;
        if (card == parent)
            Revive();
        else if (!allyToRevive && IsAbleToSwap())
            SwapFor(card);
    }
    void OnTurnStart() override {
        firstKilledAllyAtEndOfTurn = {};
        allyWasKilledAtEndOfTurn = false;
    }

private:
    bool IsAbleToSwap() const {
        return parent->CurHealth != 0 && !GameModel::GraveyardContains(parent) && parent->CanBeDamaged(false) &&
               PassivesOn();
    }
    void SwapFor(Card ally) {
        allyToRevive = ally;
        if (ally == firstKilledAllyAtEndOfTurn) allyWasKilledAtEndOfTurn = true;
        Destroy(parent);
    }
    void Revive() {
        Card ally = allyToRevive;
        if (!ally || GameModel::AlliesContains(ally)) return;
        ally->RemoveAttachCards(OwnerSideEnum::Unset);
        if (ally->OriginalCardType != CardTypeEnum::Ally) return;
        GameModel::RemoveGraveyard(ally, true);
        GameModel::RemoveResource(ally);
        ally->SetCard(ally->OriginalCardNumber, MySide());
        ally->ResetCard(MySide());
        ally->SummonedAlready = true;
        GameModel::AddAllyWithoutSummoning(ally);
        ally->RevivedBy = parent;
        ally->Revived = true;
        ally->RevivedAtEndOfTurnBeforeReadying = allyWasKilledAtEndOfTurn && ally == firstKilledAllyAtEndOfTurn;
        Gain(ally, 2, 2);
    }
};
