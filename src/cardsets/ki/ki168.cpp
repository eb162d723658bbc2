#include "cardmodel/SpecificCard.h"

// The first other Pirate ally that you summon each turn has haste. While Commodore Latimer is in a crew, your Pirate
// allies cost 1 less.
struct ki168 final : SpecificCard {
    Card hurried;
    bool doneThisTurn = false;

    void Init() override {
        Ally("Commodore Latimer",
             {.cost = 6, .attack = 3, .health = 7, .sub = Pirate, .rarity = Epic, .use = Neutral, .unique = true});
    }
    void OnSummonedOrEnteredPlay(Card card) override {
        if (doneThisTurn || card == parent || !IsPirate(card) || !IsMine(card) || !WasSummonedThisTurn(card) ||
            !PassivesOn())
            return;
        hurried = card;
        doneThisTurn = true;
    }
    bool CheckHasHaste(Card card) override { return card == hurried && IsPirate(card) && IsMine(card); }
    void OnCardReset(Card card) override {
        if (card == hurried) hurried = Card();
    }
    void OnDestroyed(Card card, OwnerSideEnum) override { OnCardReset(card); }
    void OnTurnEnd() override {
        hurried = Card();
        doneThisTurn = false;
    }
    int CrewSummoningCostIncrease(Card card) override { return IsPirate(card) && IsMyTurn() ? -1 : 0; }

private:
    static bool IsPirate(Card card) { return card->IsAlly() && card->IsA(Pirate); }
};
