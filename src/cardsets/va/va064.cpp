/*
 * Destroys one chosen item, with the weapon and armor filter in GetTargets deciding what may be
 * picked.
 */
#include "cardmodel/SpecificCard.h"

// Destroy an enemy weapon or armor.
struct va064 final : SpecificCard {
    void Init() override { Ability("Smashing Blow", {.cost = 3, .rarity = Common, .use = Warrior, .targets = 1}); }
    CardList GetTargets() override {
        return Where(GameModel::EnemyItems(), [](Card item) { return item->IsWeapon() || item->IsArmor(); });
    }
    void OnCast() override {
        MoveToCastPosition();
        // The effect starts while the item is still in place, before it is destroyed.
        DoNewEffect(fireFlamingImpactQuick, FirstTarget());
        Destroy(FirstTarget());
        MoveCastCardToGraveyard();
    }
    float AI_ActionScore() override { return CanCast() ? 100 : -100; }
};
