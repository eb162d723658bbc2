#include "cardmodel/SpecificCard.h"

// Has haste while you control no other ally. 1: Discard a card, then deal 2 Arcane damage to an enemy ally.
struct tz005 final : SpecificCard {
    void Init() override {
        Ally("Sabreen, Hand of Unaxio", {.cost = 3,
                                         .attack = 2,
                                         .health = 3,
                                         .sub = Templar,
                                         .rarity = Epic,
                                         .use = Human,
                                         .attackType = Arcane,
                                         .abilityCost = 1,
                                         .abilityTargets = 2,
                                         .unique = true});
    }
    bool CheckHasHaste(Card card) override {
        return card == parent && !Any(MyAllies(), [this](Card ally) { return ally != parent && ally->CurHealth > 0; });
    }
    CardList GetAbilityTargets() override {
        return targets.IsEmpty() ? CardList(GameModel::Hand()) : GetTargets_EnemyAllies();
    }
    void OnUseAbility() override {
        const CardList chosen = targets;
        ClearTargets();
        if (chosen.IsEmpty()) return;
        Discard(chosen[0]);
        if (chosen.Count() > 1) DealDamage(chosen[1], 2, Arcane);
    }
};
