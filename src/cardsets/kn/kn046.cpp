#include "cardmodel/SpecificCard.h"

// Haste. 1: Another ally gains +1 attack and takes 1 damage.
struct kn046 final : SpecificCard {
    void Init() override {
        Ally("Rampant Krygon", {.cost = 3,
                                .attack = 2,
                                .health = 1,
                                .rarity = Uncommon,
                                .use = Shadow,
                                .attackType = Claw,
                                .keywords = Haste,
                                .abilityCost = 1,
                                .abilityTargets = 1});
    }
    CardList GetAbilityTargets() override {
        CardList allies = GetTargets_EnemyAllies();
        allies.Add(GetTargets_FriendlyAllies());
        allies.Remove(parent);
        return allies;
    }
    void OnUseAbility() override {
        FirstTarget()->GainBaseAttack(1);
        DealDamage(FirstTarget(), 1);
    }
};
