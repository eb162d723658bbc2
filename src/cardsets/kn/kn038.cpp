#include "cardmodel/SpecificCard.h"

// Haste. Frostmare costs 2 less while you have fewer allies than your opponent.
struct kn038 final : SpecificCard {
    void Init() override {
        Ally("Frostmare", {.cost = 2,
                           .attack = 1,
                           .health = 1,
                           .sub = Undead,
                           .rarity = Common,
                           .use = Shadow,
                           .attackType = Ice,
                           .keywords = Haste});
    }
    int GetSummoningCostIncrease(Card card) override {
        return card == parent && GameModel::Allies().Count() < GameModel::EnemyAllies().Count() ? -2 : 0;
    }
};
