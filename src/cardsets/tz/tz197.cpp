#include "cardmodel/SpecificCard.h"

// Play from your fourth turn on. 0VA: Controller: A damaged friendly Ravager ally attacks the enemy ally with the
// lowest health. 2VA: Opponent: A friendly ally attacks the enemy ally with the highest health.
struct tz197 final : SpecificCard {
    void Init() override {
        Location("Asyn: Mount Kazarr", {.rarity = Common, .use = Shadow, .abilityTargets = 1});
        parent->UsesShadowEnergy = true;
    }
    bool CanCast() override { return GameModel::CanCastLocation(4, parent); }
    int AbilityCost() override { return IsMyTurn() ? 0 : 2; }
    CardList GetAbilityTargets() override {
        if (!IsMyTurn()) return GetTargets_FriendlyAllies();
        return Where(GetTargets_FriendlyAllies(), [](Card ally) { return ally->IsA(Ravager) && ally->IsDamaged(); });
    }
    void OnUseAbility() override {
        Card ally = FirstTarget();
        if (!ally || IsImmune(ally)) return;
        ForceAttack(ally, IsMyTurn() ? Weakest(TheirAllies())
                                     : Best(
                                           MyAllies(), [](Card enemy) { return int(enemy->CurHealth); }, 0));
    }
};
