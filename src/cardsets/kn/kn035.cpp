#include "cardmodel/SpecificCard.h"

// When Nathanias is summoned, draw a card. If it is an ally, you may play it at no cost this turn.
struct kn035 final : SpecificCard {
    Card drawnCard;

    void Init() override {
        Ally("Nathanias, People's Champion",
             {.cost = 7, .attack = 5, .health = 8, .rarity = Epic, .use = Human, .unique = true});
    }
    void OnCast() override {
        GameModel::AddAlly(parent, true);
        if (GameModel::IsHandFull(MySide()) || !PassivesOn()) return;
        const CardList& deck = GameModel::Deck(MySide());
        if (!deck.IsEmpty()) drawnCard = deck.Last();
        Draw();
    }
    int GetSummoningCostIncrease(Card card) override {
        return card == drawnCard && card->IsAlly() && PassivesOn() ? -999 : 0;
    }
    void OnSummonedOrEnteredPlay(Card card) override {
        if (card == drawnCard) drawnCard = {};
    }
    void OnTurnEnd() override { drawnCard = {}; }
};
