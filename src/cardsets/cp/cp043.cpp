#include "cardmodel/LastingSupport.h"

// Duration 4. At the end of your turn, allies with blades that you summoned this turn gain +1 attack and +1 health.
struct cp043 final : LastingSupport<4> {
    void Init() override { Support("By The Sword", {.cost = 2, .rarity = Common, .use = Neutral}); }
    void OnTurnEnd() override {
        for (Card ally : CardList(MyAllies()))
            if (ally->AttackType == Sword && WasSummonedThisTurn(ally)) Gain(ally, 1, 1);
    }
};
