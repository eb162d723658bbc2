#include "cardmodel/LastingSupport.h"

// Duration 2. At the end of your turn, if your opponent has 4 or more cards in hand, they discard a random one.
struct om076 final : LastingSupport<2> {
    void Init() override { Support("Pay Day", {.cost = 3, .rarity = Common, .use = Rogue}); }
    void OnTurnEnd() override {
        if (GameModel::Hand(TheirSide()).Count() > 3) DiscardAtRandom(TheirSide());
    }
};
