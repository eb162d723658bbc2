#include "cardmodel/SpecificCard.h"

// Play from your second turn on. 1VA: Controller: Remove all negative effects from target ally and set it ablaze.
// Renew 1 of your resources. 2VA: Opponent: Remove all negative effects from target ally, deal 1 Fire damage to it and
// set it ablaze.
struct tz195 final : SpecificCard {
    void Init() override {
        Location("Tisay: Volcanic Springs", {.rarity = Common, .use = Neutral, .abilityTargets = 1});
        parent->UsesShadowEnergy = true;
    }
    bool CanCast() override { return GameModel::CanCastLocation(2, parent); }
    int AbilityCost() override { return IsMyTurn() ? 1 : 2; }
    CardList GetAbilityTargets() override {
        return TargetableAllies([](Card) { return true; });
    }
    void OnUseAbility() override {
        Card ally = FirstTarget(), hero = GameModel::GetHero();
        if (!ally || IsImmune(ally)) return;
        ally->RemoveNegativeEffects(true);
        if (IsMyTurn())
            GameModel::RenewResources(1);
        else
            ally->Damage(1, hero, false, false, Fire);
        ally->SetOnFire(hero);
    }
};
