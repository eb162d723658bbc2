#include "cardsets/ki/Families.h"

// When you skip your sacrifice, Sandwing Surmounter gains +1 attack and +1 health. Your opponent's abilities that cost
// 5 or more don't damage it.
struct ki036 final : SpellProof {
    void Init() override {
        Ally("Sandwing Surmounter", {.cost = 4,
                                     .attack = 1,
                                     .health = 6,
                                     .sub = Dragon,
                                     .rarity = Uncommon,
                                     .use = Shadow,
                                     .attackType = Claw});
    }
    void OnSkippedSacrifice() override {
        if (IsMyTurn() && PassivesOn()) Gain(parent, 1, 1);
    }
};
