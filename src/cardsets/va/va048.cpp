#include "cardmodel/SpecificCard.h"

// When Belladonna is summoned, draw a card.
struct va048 final : SpecificCard {
    void Init() override { Ally("Belladonna", {.cost = 4, .attack = 4, .health = 3, .rarity = Common, .use = Shadow}); }
    void OnSummonedOrEnteredPlay(Card card) override {
        if (!IsSummoningOf(card) || !PassivesOn()) return;
        MoveToCastPosition();
        Draw();
    }
};
