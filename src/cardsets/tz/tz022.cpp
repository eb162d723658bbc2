#include "cardmodel/SpecificCard.h"

// Costs 1 less for each item, support and attachment you control. 0: Deal 1 damage to another friendly ally, then 2
// damage to an enemy ally.
struct tz022 final : SpecificCard {
    void Init() override {
        Ally("Brakkong, Menace of Thriss", {.cost = 7,
                                            .attack = 4,
                                            .health = 7,
                                            .sub = Ravager,
                                            .rarity = Epic,
                                            .use = Shadow,
                                            .attackType = Claw,
                                            .abilityCost = 0,
                                            .abilityTargets = 2,
                                            .unique = true});
    }
    int GetSummoningCostIncrease(Card card) override {
        if (card != parent) return 0;
        return -MyItems().Count() - Where(GetAllAttachments(), [this](Card attached) {
                                        return IsMine(attached) && !attached->AttachedTo->IsShip();
                                    }).Count();
    }
    CardList GetAbilityTargets() override {
        if (!targets.IsEmpty()) return GetTargets_EnemyAllies();
        return Where(GetTargets_FriendlyAllies(), [this](Card ally) { return ally != parent; });
    }
    void OnUseAbility() override {
        const CardList chosen = targets;
        ClearTargets();
        BlockInput(1);
        for (int i = 0; i < chosen.Count(); ++i) DealDamage(chosen[i], i + 1);
    }
};
