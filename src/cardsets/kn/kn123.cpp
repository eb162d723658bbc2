#include "cardmodel/LastingSupport.h"

// Duration 3. At the end of your turn, if you discarded from your deck this turn, your opponent discards the top 2
// cards of their deck.
struct kn123 final : LastingSupport<3> {
    void Init() override { Support("Reverberate", {.cost = 3, .rarity = Common, .use = Elemental}); }
    void OnTurnEnd() override {
        if (!GameModel::Data().DiscardedFromMyDeckThisTurn) return;
        for (int i = 0; i < 2; ++i) DiscardTopCard(TheirSide());
    }
};
