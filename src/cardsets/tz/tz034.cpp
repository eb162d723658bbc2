/*
 * Ties its attack to the number of frozen allies on both sides. The bonus is counted afresh at
 * each query rather than stored, and OnFrozen asks for a new attack value whenever a card freezes.
 * With PassivesOn false, the bonus and both protections from cold lapse together.
 */
#include "cardmodel/SpecificCard.h"

// Takes no Ice damage and can't be frozen. Has +1 attack for each frozen ally in play. 3: An enemy ally is frozen for
// 1 turn.
struct tz034 final : SpecificCard {
    void Init() override {
        Ally("Stalactitan", {.cost = 4,
                             .attack = 3,
                             .health = 5,
                             .sub = Homunculus,
                             .rarity = Uncommon,
                             .use = Neutral,
                             .attackType = Ice,
                             .abilityCost = 3,
                             .abilityTargets = 1});
    }
    void OnFrozen(Card) override { parent->UpdateAttack(); }
    CardList GetAbilityTargets() override { return GetTargets_EnemyAllies(); }
    void OnUseAbility() override { FirstTarget()->Freeze(1); }
    int GetAttackValueChange(Card card) override {
        if (card != parent || !PassivesOn()) return 0;
        auto isFrozen = [](Card ally) { return ally->IsFrozen(); };
        // Two frozen allies on one side and one on the other give +3, so the base 3 becomes 6.
        return Where(MyAllies(), isFrozen).Count() + Where(TheirAllies(), isFrozen).Count();
    }
    int GetDamageReduction(Card check, int damage, Card, bool, AttackTypeEnum damageType, bool) override {
        // The reduction exceeds the hit itself: 4 Ice damage is reduced by 103.
        return check == parent && damageType == Ice && PassivesOn() ? damage + 99 : 0;
    }
    bool CanBeFrozen() override { return !PassivesOn(); }
    std::string GetPopupContentForCard(Card check) override { return AttackPopup(check); }
};
