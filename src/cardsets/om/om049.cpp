#include "cardmodel/SpecificCard.h"

// Exile all frozen allies without steadfast.
struct om049 final : SpecificCard {
    void Init() override { Ability("Shatter Ice", {.cost = 4, .rarity = Common, .use = Mage}); }
    void OnCast() override {
        MoveToCastPosition();
        for (Card ally : AllAllies())
            if (ally->IsFrozen() && !GameModel::CheckHasSteadfast(ally)) GameModel::Exile(ally, true, false);
        MoveCastCardToGraveyard();
    }
};
