/*
 * Removes its one chosen target through Destroy and not by damage, with the effect started first,
 * while the target is still in place.
 */
#include "cardmodel/SpecificCard.h"

// Destroy an enemy item or support.
struct va095 final : SpecificCard {
    void Init() override { Ability("Focused Prayer", {.cost = 3, .rarity = Common, .use = Priest, .targets = 1}); }
    CardList GetTargets() override { return GetTargets_AllEnemyItemsOrSupportAbilities(); }
    void OnCast() override {
        MoveToCastPosition();
        DoNewEffect(fireFlamingImpactQuick, FirstTarget());
        Destroy(FirstTarget());
        MoveCastCardToGraveyard();
    }
};
