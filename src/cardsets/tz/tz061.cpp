/*
 * The attack bonus is counted afresh from both sides' allies at each query, and the ability deals
 * whatever attack results.
 */
#include "cardmodel/SpecificCard.h"

// Has +1 attack for each frozen ally in play. 1: Deal Ice damage equal to its attack to an enemy ally.
struct tz061 final : SpecificCard {
    void Init() override {
        Ally("Popsickle", {.cost = 2,
                           .attack = 1,
                           .health = 4,
                           .sub = Undead,
                           .rarity = Common,
                           .use = Mage,
                           .attackType = Ice,
                           .abilityCost = 1,
                           .abilityTargets = 1});
    }
    int GetAttackValueChange(Card card) override {
        if (card != parent || !PassivesOn()) return 0;
        // An ally at 0 health may still be listed, so it is left out of the count.
        auto isFrozen = [](Card ally) { return ally->IsFrozen() && ally->CurHealth > 0; };
        return Where(MyAllies(), isFrozen).Count() + Where(TheirAllies(), isFrozen).Count();
    }
    void OnFrozen(Card) override { parent->UpdateAttack(); }
    CardList GetAbilityTargets() override { return GetTargets_EnemyAllies(); }
    // Attack already includes the bonus: with two frozen allies in play it is 1 + 2 = 3, so this
    // deals 3.
    void OnUseAbility() override { DealDamage(FirstTarget(), parent->Attack, Ice); }
    std::string GetPopupContentForCard(Card check) override { return AttackPopup(check); }
};
