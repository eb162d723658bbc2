#include "cardmodel/SpecificCard.h"

// Duration 4. At the end of your turn, allies with blades that you summoned this turn gain +1 attack and +1 health.
struct cp043 final : SpecificCard {
    int turnCountdown = 4;

    void Init() override { Support("By The Sword", {.cost = 2, .rarity = Common, .use = Neutral}); }
    void OnTurnStart() override {
        if (--turnCountdown == 0) Destroy(parent);
    }
    int GetDuration() override { return turnCountdown; }
    void OnTurnEnd() override {
        for (Card ally : CardList(MyAllies()))
            if (ally->AttackType == Sword && WasSummonedThisTurn(ally)) Gain(ally, 1, 1);
    }
};
