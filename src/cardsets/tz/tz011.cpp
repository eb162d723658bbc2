#include "cardmodel/SpecificCard.h"

// 0: Ready another friendly Twilight Tribe ally. At the end of the turn, it is killed.
struct tz011 final : SpecificCard {
    void Init() override {
        Ally("Kallista, Twilight Matriarch", {.cost = 5,
                                              .attack = 3,
                                              .health = 7,
                                              .sub = TwilightTribe,
                                              .rarity = Epic,
                                              .use = Human,
                                              .abilityCost = 0,
                                              .abilityTargets = 1,
                                              .unique = true});
    }
    CardList GetAbilityTargets() override {
        return Where(GetTargets_FriendlyTypeAllies(TwilightTribe), [this](Card ally) { return ally != parent; });
    }
    void OnUseAbility() override {
        FirstTarget()->MakeReadied();
        FirstTarget()->DiesAtTurnEnd = parent;
    }
};
