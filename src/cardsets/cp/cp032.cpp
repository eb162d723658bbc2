/*
 * Trades one resource for a card.
 */
#include "cardmodel/SpecificCard.h"

// 0: Destroy one of your resources. Draw a card.
struct cp032 final : SpecificCard {
    void Init() override {
        Ally("Westroad Beggar",
             {.cost = 3, .attack = 2, .health = 5, .sub = Outlaw, .rarity = Common, .use = Neutral, .abilityCost = 0});
    }
    // An ability that costs 0 still needs a resource in play, because OnUseAbility destroys one
    // before drawing.
    bool CanUseAbility() override { return !GameModel::Resources().IsEmpty(); }
    void OnUseAbility() override {
        DestroyResource(MySide());
        Draw();
    }
};
