#include "cardmodel/SpecificCard.h"

// 0: Exhaust Krugal Lookout. Deal 1 damage to an enemy ally, and 1 more for each card your opponent drew this turn.
struct tz072 final : SpecificCard {
    void Init() override {
        Ally("Krugal Lookout", {.cost = 2,
                                .attack = 1,
                                .health = 4,
                                .sub = Krugal,
                                .rarity = Common,
                                .use = Hunter,
                                .attackType = Bow,
                                .abilityCost = 0,
                                .abilityTargets = 1});
    }
    CardList GetAbilityTargets() override { return GetTargets_EnemyAllies(); }
    void OnUseAbility() override {
        parent->SetFullyExhausted(true);
        DealDamage(FirstTarget(), 1 + GameModel::Data().OpposingPlayerHasDrawnCardsThisTurn, AttackTypeEnum::None);
    }
};
