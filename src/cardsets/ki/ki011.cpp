#include "cardsets/ki/Families.h"

// Haste, predator. When Battlecub is summoned, reveal the top card of your deck. If it is a Felinian ally, discard it
// and Battlecub gains +1 attack. Otherwise shuffle your deck.
struct ki011 final : FelinianSeer {
    void Init() override {
        Ally("Battlecub", {.cost = 2,
                           .attack = 1,
                           .health = 3,
                           .sub = Felinian,
                           .rarity = Common,
                           .use = Human,
                           .keywords = Haste | Predator});
    }
    void OnCast() override {
        GameModel::AddAlly(parent, true);
        if (PassivesOn() && FindsFelinian()) parent->GainBaseAttack(1);
    }
};
