#include "cardmodel/SpecificCard.h"

// Predator. When a Felinian's ability discards Lightning Bringer, your hero deals 3 Electric damage to the enemy ally
// with the lowest health. 2: Deal 3 Electric damage to up to two enemies.
struct ki015 final : SpecificCard {
    void Init() override {
        Ally("Lightning Bringer", {.cost = 4,
                                   .attack = 2,
                                   .health = 4,
                                   .sub = Felinian,
                                   .rarity = Uncommon,
                                   .use = Human,
                                   .attackType = Electric,
                                   .keywords = Predator,
                                   .abilityCost = 2,
                                   .abilityTargets = 2});
    }
    void OnDiscardedByFelinianAbility() override { SpellDamage(Weakest(TheirAllies()), 3, Electric); }
    CardList GetAbilityTargets() override { return GetTargets_DifferentEnemies(); }
    void OnUseAbility() override {
        MoveToCastPosition();
        float delay = 0;
        for (Card enemy : CardList(targets)) {
            DoNewEffect(lightningRay, enemy, delay);
            DealDamage(enemy, 3, Electric);
            delay += 0.3f;
        }
        ClearTargets();
    }
};
