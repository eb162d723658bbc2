#include "cardmodel/SpecificCard.h"

// Shroud. The first ally that is summoned during each of your turns gains 2 attack and 2 health.
struct tz202 final : SpecificCard {
    bool usedThisTurn = false;

    void Init() override {
        Ally("Arthyle, Conqueror of Balor", {.cost = 7,
                                             .attack = 2,
                                             .health = 4,
                                             .rarity = Legendary,
                                             .use = Shadow,
                                             .keywords = Shroud,
                                             .unique = true});
    }
    void OnSummonedOrEnteredPlay(Card card) override {
        if (usedThisTurn || !IsMyTurn() || !card->IsAlly() || card->SummonedAlready || !PassivesOn()) return;
        usedThisTurn = true;
        Gain(card, 2, 2);
    }
    void OnTurnEnd() override { usedThisTurn = false; }
};
