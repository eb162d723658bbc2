#include "cardmodel/LastingSupport.h"

// Duration 3. At the end of your turn, both players draw a card.
struct va155 final : LastingSupport<3> {
    void Init() override { Support("Bazaar", {.cost = 2, .rarity = Common, .use = Neutral}); }
    void OnTurnEnd() override {
        Draw();
        GameModel::Draw(TheirSide());
    }
};
