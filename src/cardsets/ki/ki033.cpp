#include "cardmodel/SpecificCard.h"
#include "cardmodel/ThisTurn.h"

// When you skip your sacrifice, Sandwing Whelp gains +1 attack and +1 health. The first damage to it each turn is
// reduced by 2.
struct ki033 final : SpecificCard {
    ThisTurn<bool> hasTriggered;

    void Init() override {
        Ally("Sandwing Whelp", {.cost = 2,
                                .attack = 1,
                                .health = 2,
                                .sub = Dragon,
                                .rarity = Uncommon,
                                .use = Shadow,
                                .attackType = Claw});
    }
    void OnSkippedSacrifice() override {
        if (IsMyTurn() && PassivesOn()) Gain(parent, 1, 1);
    }
    int GetDamageReduction(Card check, int damage, Card, bool, AttackTypeEnum, bool) override {
        if (check != parent || damage <= 0 || hasTriggered || !PassivesOn()) return 0;
        hasTriggered = true;
        return 2;
    }
};
