#include "cardmodel/SpecificCard.h"
#include "cardmodel/ThisTurn.h"

// Play from your fourth turn on. The first 2 times each of its controller's turns that an ally takes Electric damage,
// they renew 3 resources. 2VA: Opponent: Deal 2 damage to all enemy allies. Exile this location.
struct tz184 final : SpecificCard {
    ThisTurn<int> timesRenewed;

    void Init() override {
        Location("Irum: Lightning Quarry", {.rarity = Common, .use = Human, .abilityCost = 2});
        parent->UsesShadowEnergy = true;
    }
    bool CanCast() override { return GameModel::CanCastLocation(4, parent); }
    bool CanUseAbility() override { return !IsMyTurn(); }
    void OnUseAbility() override {
        for (Card ally : CardList(MyAllies()))
            if (!IsImmune(ally)) ally->Damage(2, TheirHero());
        DoNewEffect(lightningStormAOEAll, {});
        GameModel::Exile(parent, true, false);
    }
    void OnBeforeDamage(Card damagedCard, DamageInfo& di) override {
        if (!IsMyTurn() || !damagedCard->IsAlly() || di.DamageType != Electric || di.Damage <= 0 || timesRenewed == 2)
            return;
        ++timesRenewed;
        GameModel::RenewResources(3);
    }
};
