#include "cardmodel/SpecificCard.h"

// Play from your fourth turn on. 4VA: Controller: Exile all allies that cost 3 or less. 2VA: Opponent: Draw 2 cards.
// Exile this location.
struct tz190 final : SpecificCard {
    void Init() override {
        Location("Yahari: Valley of Doom", {.rarity = Uncommon, .use = Neutral});
        parent->UsesShadowEnergy = true;
    }
    bool CanCast() override { return GameModel::CanCastLocation(4, parent); }
    int AbilityCost() override { return IsMyTurn() ? 4 : 2; }
    void OnUseAbility() override {
        if (!IsMyTurn()) {
            for (int i = 0; i < 2; ++i) GameModel::Draw(TheirSide());
            return GameModel::Exile(parent, true, false);
        }
        for (Card ally : AllAllies())
            if (ally->CastCost <= 3 && !IsImmune(ally) && !GameModel::CheckHasSteadfast(ally))
                GameModel::Exile(ally, true, false);
    }
};
