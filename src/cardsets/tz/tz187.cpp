#include "cardmodel/SpecificCard.h"

// Play from your fourth turn on. 0VA: Controller: Use only if an artifact that costs 4 or more was played or left play
// this turn. Renew 2 of your resources and draw a card. 4VA: Opponent: Destroy an artifact. Take control of this
// location.
struct tz187 final : SpecificCard {
    void Init() override {
        Location("The Wilds: Trading Port", {.rarity = Uncommon, .use = Neutral});
        parent->UsesShadowEnergy = true;
    }
    bool CanCast() override { return GameModel::CanCastLocation(4, parent); }
    int AbilityCost() override { return IsMyTurn() ? 0 : 4; }
    int NumberOfAbilityTargets() override { return IsMyTurn() ? 0 : 1; }
    bool CanUseAbility() override {
        return IsMyTurn() ? GameModel::Data().ArtifactAtLeast4CcEnteredOrLeftPlayThisTurn
                          : !GetAbilityTargets().IsEmpty();
    }
    CardList GetAbilityTargets() override {
        if (IsMyTurn()) return {};
        CardList items = TheirItems();
        items.Add(MyItems());
        return Where(items,
                     [this](Card item) { return item->IsArtifact() && item->CanBeTargetedBy(TheirHero(), false); });
    }
    void OnUseAbility() override {
        if (IsMyTurn()) {
            GameModel::RenewResources(2);
            return Draw();
        }
        DoNewEffect(fireFlamingImpactQuick, FirstTarget());
        Destroy(FirstTarget());
        TakeLocation();
    }
};
