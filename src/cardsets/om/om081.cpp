#include "cardmodel/SpecificCard.h"

// Duration 3. At the end of your turn, draw a card.
struct om081 final : SpecificCard {
    int turnCountdown = 3;

    void Init() override { Support("Blood Moon", {.cost = 2, .rarity = Uncommon, .use = Vorrak}); }
    void OnTurnStart() override {
        if (--turnCountdown == 0) Destroy(parent);
    }
    int GetDuration() override { return turnCountdown; }
    void OnTurnEnd() override { Draw(); }
};
