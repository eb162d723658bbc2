#include "cardmodel/SpecificCard.h"

// At the end of your turn, Pillaging Arsonist deals 1 Fire damage to all allies that aren't Outlaws.
struct cp024 final : SpecificCard {
    void Init() override {
        Ally("Pillaging Arsonist",
             {.cost = 3, .attack = 1, .health = 3, .sub = Outlaw, .rarity = Common, .use = Neutral});
    }
    void OnTurnEnd() override {
        if (!PassivesOn()) return;
        for (Card ally : AllAllies())
            if (!ally->IsA(Outlaw)) DealDamage(ally, 1, Fire);
    }
};
