#include "cardmodel/SpecificCard.h"
#include "cardmodel/ThisTurn.h"

// Up to twice each turn, when you play an ability that costs 2 or more, Subjugated Wisp gains +1 attack. When it is
// exiled from play or from a graveyard, its owner draws a card.
struct ki123 final : SpecificCard {
    ThisTurn<int> timesTriggeredThisTurn;
    Card lastCard;

    void Init() override {
        Ally("Subjugated Wisp", {.cost = 1,
                                 .attack = 1,
                                 .health = 2,
                                 .sub = Homunculus,
                                 .rarity = Common,
                                 .use = Elemental,
                                 .attackType = Electric});
    }
    void OnBeforeCardCast(Card card, bool isAbility) override {
        const bool isSecondPart = std::exchange(lastCard, card) == card;
        const bool isSpell = !isAbility && card->IsAbility() && card->CastCost >= 2;
        if (isSecondPart || !isSpell || !IsMyTurn() || timesTriggeredThisTurn > 1 || !PassivesOn()) return;
        ++timesTriggeredThisTurn;
        parent->GainBaseAttack(1);
    }
    void OnCardExiled(Card card) override {
        if (card == parent) GameModel::Draw(card->OriginalOwner);
    }
};
