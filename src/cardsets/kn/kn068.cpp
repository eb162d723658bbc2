/*
 * Takes two targets in a fixed order, the player's own weapon and then an enemy, and turns the
 * weapon's attack into damage.
 */
#include "cardmodel/SpecificCard.h"

// Destroy your weapon. Deal damage equal to its attack plus 1 to an enemy.
struct kn068 final : SpecificCard {
    void Init() override {
        Ability("Desperate Tactics", {.cost = 2, .rarity = Uncommon, .use = Warrior, .targets = 2});
    }
    CardList GetTargets() override {
        if (!targets.IsEmpty()) return GetTargets_AllEnemies();
        Card weapon = MyWeapon();
        return weapon && CanTarget(weapon) ? CardList{weapon} : CardList{};
    }
    // With nothing picked yet, GetTargets offers just the weapon, so the presence of an enemy
    // needs its own check.
    bool CanCast() override { return SpecificCard::CanCast() && !GetTargets_AllEnemies().IsEmpty(); }
    void OnCast() override {
        Card weapon = FirstTarget(), enemy = targets.Count() > 1 ? targets[1] : Card();
        if (weapon && GameModel::CheckCanItemBeDestroyed(weapon)) {
            // Read before the weapon is destroyed: 3 attack becomes 4 damage.
            const int attack = weapon->Attack;
            BlockInput(1);
            DealDamage(weapon, 99);
            SpellDamage(enemy, attack + 1);
        }
        MoveCastCardToGraveyard();
    }
};
