/*
 * Trades an item in play for cards, with the AI giving up its cheapest one.
 */
#include "cardmodel/SpecificCard.h"

// Destroy one of your items. Draw 2 cards, or 3 if the item cost 5 or more.
struct va159 final : SpecificCard {
    void Init() override { Ability("Melt Down", {.cost = 2, .rarity = Common, .use = Neutral, .targets = 1}); }
    CardList GetTargets() override {
        return Where(MyItems(), [this](Card item) { return item->IsItem() && CanTarget(item); });
    }
    void OnCast() override {
        // Read before the item is destroyed, because the draw depends on it: cost 4 draws 2 cards,
        // cost 5 draws 3.
        const int cost = FirstTarget()->CastCost;
        Destroy(FirstTarget());
        Draw(cost > 4 ? 3 : 2);
        MoveCastCardToGraveyard();
    }
    Card AI_PickBestTarget() override { return AI_PickCheapest(GetTargets()); }
    float AI_ActionScore() override {
        Card item = AI_PickBestTarget();
        // Holds back when there is no item, or when the pick is a weapon and the hero can still
        // attack.
        return !item || (item->IsWeapon() && MyHero() && MyHero()->CanAttack()) ? -600 : 1;
    }
};
