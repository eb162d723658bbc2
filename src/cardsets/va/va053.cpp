/*
 * Plays an ally that strikes an enemy as it enters play and can strike again through its ability.
 * Both paths go through Strike, which deals the damage and then shows the effect on the target.
 */
#include "cardmodel/SpecificCard.h"

// When Death Mage Thaddeus is summoned, deal 1 damage to an enemy. 0: Deal 2 damage to an enemy.
struct va053 final : SpecificCard {
    void Init() override {
        Ally("Death Mage Thaddeus", {.cost = 3,
                                     .attack = 0,
                                     .health = 4,
                                     .sub = Undead,
                                     .rarity = Uncommon,
                                     .use = Shadow,
                                     .abilityCost = 0,
                                     .abilityTargets = 1,
                                     .unique = true});
    }
    CardList GetTargets() override { return GetTargets_AllEnemies(); }
    // Asks for no target when there is no enemy to hit or passives are off, so the ally can enter
    // play without striking; this is why OnCast tests its target first.
    int NumberOfTargets() override { return !GetTargets().IsEmpty() && PassivesOn() ? 1 : 0; }
    void StartTargeting() override {
        ClearTargets();
        MoveToCastPosition();
    }
    void OnCast() override {
        GameModel::AddAlly(parent, true);
        if (Card target = FirstTarget()) Strike(target, 1);
    }
    CardList GetAbilityTargets() override { return GetTargets_AllEnemies(); }
    void OnUseAbility() override { Strike(FirstTarget(), 2); }

private:
    void Strike(Card target, int damage) const {
        DealDamage(target, damage);
        DoNewEffect(lightningImpact, target);
    }
};
