/*
 * Offers cheap allies of both sides as targets and kills the chosen one through damage.
 */
#include "cardmodel/SpecificCard.h"

// 2: Destroy an ally that costs 3 or less.
struct cp022 final : SpecificCard {
    void Init() override {
        Ally("Winthill Assailer", {.cost = 4,
                                   .attack = 2,
                                   .health = 5,
                                   .sub = Outlaw,
                                   .rarity = Uncommon,
                                   .use = Neutral,
                                   .abilityCost = 2,
                                   .abilityTargets = 1});
    }
    CardList GetAbilityTargets() override {
        // The limit is inclusive: a cost of 3 passes, 4 doesn't.
        auto isCheap = [](Card ally) { return ally->CastCost <= 3; };
        CardList allies = Where(GetTargets_EnemyAllies(), isCheap);
        allies.Add(Where(GetTargets_FriendlyAllies(), isCheap));
        return allies;
    }
    // The kill is dealt as 99 damage, by the same call as ordinary hits.
    void OnUseAbility() override { DealDamage(FirstTarget(), 99); }
    bool AI_ShouldUseAbility() override {
        Card best = AI_PickBestTarget();
        // Friendly allies are legal targets too, so the AI holds back when its best pick is its
        // own.
        return !best || !IsMine(best);
    }
};
