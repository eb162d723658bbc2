#include "cardmodel/LastingSupport.h"

// Duration 3. At the end of your turn, draw a card.
struct om081 final : LastingSupport<3> {
    void Init() override { Support("Blood Moon", {.cost = 2, .rarity = Uncommon, .use = Vorrak}); }
    void OnTurnEnd() override { Draw(); }
};
