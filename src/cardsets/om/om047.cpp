#include "cardmodel/SpecificCard.h"

// Deal 1 Electric damage to up to 3 enemies.
struct om047 final : SpecificCard {
    void Init() override { Ability("Static Shock", {.cost = 2, .rarity = Common, .use = Mage, .targets = 3}); }
    CardList GetTargets() override { return GetTargets_DifferentEnemies(); }
    void OnCast() override {
        for (Card target : CardList(targets)) {
            DoNewEffect(lightningRay, target);
            SpellDamage(target, 1, Electric);
        }
        MoveCastCardToGraveyard();
    }
};
