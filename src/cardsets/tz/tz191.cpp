#include "cardmodel/SpecificCard.h"

// Play from your second turn on. 3VA: Controller: For each of your allies that fights with ice, deal 3 Ice damage to a
// different hero or ally. 3VA: Opponent: Deal 3 Ice damage to an enemy. Take control of this location.
struct tz191 final : SpecificCard {
    void Init() override {
        Location("Lyth: Kristan's Ridge", {.rarity = Common, .use = Neutral, .abilityCost = 3});
        parent->UsesShadowEnergy = true;
    }
    bool CanCast() override { return GameModel::CanCastLocation(2, parent); }
    int NumberOfAbilityTargets() override {
        return IsMyTurn() ? Where(MyAllies(), [](Card ally) { return ally->AttackType == Ice; }).Count() : 1;
    }
    CardList GetAbilityTargets() override {
        return IsMyTurn() ? GetTargets_DifferentHeroesAndAllies() : GetTargets_DifferentEnemies();
    }
    void OnUseAbility() override {
        const bool isOpponent = !IsMyTurn();
        for (Card target : std::exchange(targets, {})) {
            if (IsImmune(target)) continue;
            DoNewEffect(OldIceShardEladwen, target);
            target->Damage(3, GameModel::GetHero(), false, false, Ice);
            if (isOpponent) TakeLocation();
        }
    }
};
