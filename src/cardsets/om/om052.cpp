#include "cardmodel/SpecificCard.h"

// When your opponent summons an ally that costs 3 or less, reveal Snare Trap and exile that ally.
struct om052 final : SpecificCard {
    void Init() override { Trap("Snare Trap", {.cost = 2, .rarity = Common, .use = Hunter}); }
    void OnSummonedOrEnteredPlay(Card card) override {
        if (card->CastCost > 3 || !GameModel::AlliesContains(card) || !IsSprungBy(card)) return;
        if (!GameModel::CheckHasSteadfast(card)) GameModel::Exile(card, true, false);
        Spring();
    }
};
