#include "cardmodel/SpecificCard.h"

// Stealth. When Slithering Viper enters play or is discarded, the enemy ally with the highest attack is poisoned, and
// disabled for 1 turn.
struct cp004 final : SpecificCard {
    void Init() override {
        Ally("Slithering Viper", {.cost = 4,
                                  .attack = 2,
                                  .health = 3,
                                  .sub = Wild,
                                  .rarity = Rare,
                                  .use = Hunter | Rogue,
                                  .attackType = Claw,
                                  .keywords = Stealth});
    }
    void OnSummonedOrEnteredPlay(Card card) override {
        if (card == parent && PassivesOn()) Bite(TheirSide());
    }
    void AfterDiscardedFromAnywhere(OwnerSideEnum side, bool) override { Bite(OppositeOf(side)); }

private:
    void Bite(OwnerSideEnum side) const {
        Card victim = Best(GameModel::Allies(side), [](Card ally) -> int { return ally->Attack; });
        if (!victim) return;
        victim->Poison(parent);
        victim->Disable(1);
    }
};
