/*
 * Uses an ability in two passes: first a ready ally with a bow is exhausted and its attack noted,
 * then an enemy ally takes that much damage plus 2. Durability is paid at the end of the second
 * pass or on a cancel during it. Separately, its destruction returns a Hunter ability from the
 * graveyard.
 */
#include "cardmodel/SpecificCard.h"

// 1D: Exhaust a friendly ally with a bow. Deal damage to an enemy ally equal to its attack, and 2 more. When Victor's
// Quiver is destroyed, return the topmost Hunter ability of your graveyard to your hand.
struct tz166 final : SpecificCard {
    bool isPartTwo = false;
    int attack = 0;  // of the ally that shoots

    void Init() override {
        Armor("Victor's Quiver", {.cost = 3,
                                  .defense = 1,
                                  .durability = 3,
                                  .rarity = Uncommon,
                                  .use = Hunter,
                                  .abilityCost = 1,
                                  .abilityTargets = 1});
        parent->UsesDurability = true;
    }
    bool CanBeCanceled() override { return !isPartTwo; }
    // A first pass needs both a shooter and an enemy to shoot, or an ally could be exhausted with
    // nothing to aim at. The second pass is let through without a new check.
    bool CanUseAbility() override {
        return isPartTwo || (!GetTargets_EnemyAllies().IsEmpty() && !GetAbilityTargets().IsEmpty());
    }
    CardList GetAbilityTargets() override {
        if (isPartTwo) return GetTargets_EnemyAllies();
        return Where(GameModel::Allies(), [](Card ally) {
            return ally->AttackType == Bow && !ally->IsEffectivelyExhausted() && !ally->IsFrozen() &&
                   !ally->IsDisabled();
        });
    }
    void OnUseAbility() override {
        Card target = FirstTarget();
        if (!isPartTwo && target) {
            // Stored now because FirstTarget() is the enemy in the second pass. A shooter with 3
            // attack leads to 5 damage, even if its attack changes in between.
            attack = target->Attack;
            target->SetFullyExhausted(true);
            isPartTwo = true;
            return GameModel::QueuePart2(parent);
        }
        SpellDamage(target, attack + 2);
        isPartTwo = false;
        LoseDurability();
    }
    // Cancelling costs durability only once the ally has been exhausted; before that the flag is
    // false and nothing is lost.
    bool OnCanceled() override {
        if (std::exchange(isPartTwo, false)) LoseDurability();  // the arrow is spent
        return true;
    }
    void OnDestroyed(Card card, OwnerSideEnum beforeDestroyedOwnerSide) override {
        if (card != parent || !PassivesOn()) return;
        // Searches the graveyard of the side passed in, which is the one that held the card before
        // it was destroyed. Abilities that can't return to hand are filtered out first, so one of
        // them on top doesn't block the next below it.
        const CardList spells = Where(GameModel::Graveyard(beforeDestroyedOwnerSide), [](Card spell) {
            return spell->IsAbility() && Has(spell->UsableBy, Hunter) &&
                   GameModel::CheckCanReturnToHandFromGraveyard(spell);
        });
        if (!spells.IsEmpty()) ReturnToHand(spells.Last());
    }
    Card AI_PickBestTarget() override {
        if (!isPartTwo) return Best(GetAbilityTargets(), [](Card ally) { return int(ally->Attack); });
        Card victim = AI_PickBestToDamage(GetAbilityTargets(), attack + 2);
        return victim ? victim : SpecificCard::AI_PickBestTarget();
    }
};
