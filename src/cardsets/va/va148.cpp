/*
 * Wears down one enemy weapon or armor with three DecreaseDurability calls, as that call is given
 * no amount, and then goes to the graveyard.
 */
#include "cardmodel/SpecificCard.h"

// An enemy weapon or armor loses 3 durability.
struct va148 final : SpecificCard {
    void Init() override { Ability("Acid Jet", {.cost = 3, .rarity = Common, .use = Shadow, .targets = 1}); }
    CardList GetTargets() override {
        return Where(GetTargets_AllEnemyItemsOnly(), [](Card item) { return item->IsWeapon() || item->IsArmor(); });
    }
    void OnCast() override {
        for (int i = 0; i < 3; ++i) FirstTarget()->DecreaseDurability(false, false);
        MoveCastCardToGraveyard();
    }
};
