/*
 * Grows as other allies die, and each point of attack gained widens the choice of its ability,
 * which compares an ally's cost with the current attack.
 */
#include "cardmodel/SpecificCard.h"

// When another ally is destroyed, Ogloth the Glutton gains +1 attack and +1 health. 3: Destroy another ally that costs
// less than Ogloth the Glutton's attack.
struct va060 final : SpecificCard {
    void Init() override {
        Ally("Ogloth the Glutton", {.cost = 6,
                                    .attack = 4,
                                    .health = 6,
                                    .rarity = Epic,
                                    .use = Shadow,
                                    .attackType = Claw,
                                    .abilityCost = 3,
                                    .abilityTargets = 1,
                                    .unique = true});
    }
    void OnDestroyed(Card card, OwnerSideEnum) override {
        // Deaths on both sides count, since the owner isn't checked. Nothing is gained once its
        // own health is 0 or less.
        if (card->IsAlly() && parent->CurHealth > 0 && PassivesOn()) Gain(parent, 1, 1);
    }
    CardList GetAbilityTargets() override {
        CardList allies = GetTargets_EnemyAllies();
        allies.Add(GetTargets_FriendlyAllies());
        // Strictly lower: attack 4 reaches allies costing up to 3, attack 5 up to 4.
        return Where(allies, [this](Card ally) { return ally != parent && ally->CastCost < parent->Attack; });
    }
    void OnUseAbility() override { FirstTarget()->Damage(99, parent); }
    Card AI_PickBestTarget() override {
        return Best(GetAbilityTargets(), [this](Card ally) {
            const int worth = ally->CastCost + ally->CurHealth + ally->Attack;
            // Friendly allies rate negative: cost 3, health 2 and attack 2 give -7.
            return IsMine(ally) ? -worth : worth;
        });
    }
};
