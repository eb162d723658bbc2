#include "cardmodel/SpecificCard.h"

// Destroy one of your resources, and an enemy item or support that costs 4 or less.
struct va144 final : SpecificCard {
    void Init() override { Ability("Shriek of Vengeance", {.cost = 1, .rarity = Common, .use = Shadow, .targets = 1}); }
    CardList GetTargets() override {
        return Where(GetTargets_AllEnemyItemsOrSupportAbilities(), [](Card item) { return item->CastCost <= 4; });
    }
    void OnCast() override {
        MoveToCastPosition();
        DoNewEffect(fireFlamingImpactQuick, FirstTarget());
        DestroyResource(MySide());
        Destroy(FirstTarget());
        MoveCastCardToGraveyard();
    }
    float AI_ActionScore() override { return CanCast() && GameModel::Resources().Count() >= 6 ? 50 : -100; }
};
