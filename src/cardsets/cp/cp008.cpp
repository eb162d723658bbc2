#include "cardmodel/SpecificCard.h"

// Defender. Layarian Sentinel deals 1 more damage when it is attacked, or 3 more while it is your only ally.
struct cp008 final : SpecificCard {
    void Init() override {
        Ally("Layarian Sentinel",
             {.cost = 2, .attack = 1, .health = 3, .rarity = Rare, .use = Human, .keywords = Defender});
    }
    int GetDefendDamageIncrease(Card check, int) override {
        return check != parent || !PassivesOn() ? 0 : MyAllies().Count() == 1 ? 3 : 1;
    }
};
