/*
 * Brings the ally back from the graveyard in two steps. OnDestroyed only decides, because the card
 * has yet to reach the graveyard, and OnEnterGraveyard carries the decision out. The flag
 * returnsToPlay links the two.
 */
#include "cardmodel/SpecificCard.h"
#include "cardmodel/ThisTurn.h"

// When Eternal Troll is destroyed, it returns to play, unless it or another Eternal Troll entered play under your
// control this turn.
struct tz032 final : SpecificCard {
    ThisTurn<bool> trollEnteredPlay;
    bool returnsToPlay = false;
    bool wasHitAtEndOfTurn = false;

    void Init() override {
        Ally("Eternal Troll", {.cost = 3,
                               .attack = 2,
                               .health = 2,
                               .sub = Homunculus,
                               .rarity = Rare,
                               .use = Neutral,
                               .attackType = Claw});
    }
    void OnSummonedOrEnteredPlay(Card card) override {
        // The parent is not excluded, so its own entry blocks a return in the same turn just as
        // another copy's does.
        if (IsMine(card) && card->IsSameCard(parent)) trollEnteredPlay = true;
    }
    void OnBeforeDamage(Card damagedCard, DamageInfo& di) override {
        if (damagedCard == parent && di.DamageType == AttackTypeEnum::EndOfTurn) wasHitAtEndOfTurn = true;
    }
    void OnDestroyed(Card card, OwnerSideEnum) override {
        if (card == parent && !parent->JustSummoned && !trollEnteredPlay && PassivesOn()) returnsToPlay = true;
    }
    void OnEnterGraveyard(Card card) override {
        // The exchange clears the decision before the graveyard is checked, so a card that has
        // already left it isn't revived by a leftover flag later.
        if (card != parent || !std::exchange(returnsToPlay, false) || !GameModel::GraveyardContains(parent)) return;
        Revive(parent);
        parent->RevivedAtEndOfTurnBeforeReadying = wasHitAtEndOfTurn;
    }
};
