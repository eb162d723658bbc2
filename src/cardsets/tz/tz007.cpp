#include "cardmodel/SpecificCard.h"

// 1: Another friendly ally becomes a Twilight Tribe ally. Renew as many of your resources as it costs. At the end of
// the turn, it is killed.
struct tz007 final : SpecificCard {
    void Init() override {
        Ally("Twilight Shepherdess", {.cost = 3,
                                      .attack = 1,
                                      .health = 6,
                                      .sub = TwilightTribe,
                                      .rarity = Common,
                                      .use = Human,
                                      .abilityCost = 1,
                                      .abilityTargets = 1});
    }
    CardList GetAbilityTargets() override {
        return Where(GetTargets_FriendlyAllies(), [this](Card ally) { return ally != parent; });
    }
    void OnUseAbility() override {
        Card ally = FirstTarget();
        ally->CardSubType = TwilightTribe;
        GameModel::RenewResources(ally->CastCost);
        ally->DiesAtTurnEnd = parent;
    }
};
