#include "cardmodel/SpecificCard.h"

// When your opponent summons an ally, reveal Net Trap. That ally is disabled for 3 turns.
struct va089 final : SpecificCard {
    void Init() override { Trap("Net Trap", {.cost = 2, .rarity = Common, .use = Hunter}); }
    void OnSummonedOrEnteredPlay(Card card) override {
        if (!GameModel::AlliesContains(card) || !IsSprungBy(card)) return;
        card->Disable(3);
        Spring();
    }
};
