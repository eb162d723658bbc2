#include "cardmodel/SpecificCard.h"

// When Darkwood Wraith is summoned, return an ally that costs 3 or less to its owner's hand.
struct om025 final : SpecificCard {
    void Init() override {
        Ally("Darkwood Wraith",
             {.cost = 5, .attack = 3, .health = 6, .rarity = Uncommon, .use = Shadow, .attackType = Ice});
    }
    int NumberOfTargets() override { return TargetsIfAny(); }
    CardList GetTargets() override {
        return TargetableAllies(
            [this](Card ally) { return ally->CastCost <= 3 && CanReturnToOwnersHand(ally, MySide()); });
    }
    void OnCast() override {
        Card target = FirstTarget();
        if (target && !GameModel::CheckHasSteadfast(target)) GameModel::ReturnAllyToHandFromPlay(target, true);
        GameModel::AddAlly(parent, true);
    }
};
