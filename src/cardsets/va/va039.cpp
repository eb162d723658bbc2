#include "cardmodel/SpecificCard.h"

// When another friendly ally is destroyed, destroy Earthen Protector and put that ally back into play with +2 attack
// and +2 health.
struct va039 final : SpecificCard {
    Card allyToRevive;
    Card firstKilledAllyAtEndOfTurn;  // the first friend that end-of-turn damage hit

    void Init() override {
        Ally("Earthen Protector", {.cost = 5,
                                   .attack = 4,
                                   .health = 5,
                                   .sub = Homunculus,
                                   .rarity = Rare,
                                   .use = Human,
                                   .attackType = Claw,
                                   .unique = true});
    }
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
        if (card == parent) return Revive();
        if (allyToRevive || !IsAbleToSwap()) return;
        allyToRevive = card;
        Destroy(parent);
    }
    void OnTurnStart() override { firstKilledAllyAtEndOfTurn = {}; }

private:
    bool IsAbleToSwap() const {
        return parent->CurHealth != 0 && !GameModel::GraveyardContains(parent) && parent->CanBeDamaged(false) &&
               PassivesOn();
    }
    void Revive() {
        Card ally = allyToRevive;
        // Another card may have taken it home, into a deck or out of the match.
        if (!ally || (!GameModel::GraveyardContains(ally) && ally->CardType != CardTypeEnum::Resource)) return;
        ally->RemoveAttachCards(OwnerSideEnum::Unset);
        if (ally->OriginalCardType != CardTypeEnum::Ally) return;
        GameModel::RemoveGraveyard(ally, true);
        GameModel::RemoveResource(ally);
        ally->SetCard(ally->OriginalCardNumber, MySide());
        ally->ResetCard(MySide());
        ally->SummonedAlready = true;
        GameModel::AddAllyWithoutSummoning(ally);
        if (!GameModel::AlliesContains(ally)) return;  // a trap has sent it away
        ally->RevivedBy = parent;
        ally->Revived = true;
        ally->RevivedAtEndOfTurnBeforeReadying = ally == firstKilledAllyAtEndOfTurn;
        Gain(ally, 2, 2);
    }
};
