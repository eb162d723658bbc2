#include "cardmodel/SpecificCard.h"

// Ice and Fire damage to your cards is reduced by 1. 2: Remove all negative effects from your hero or a friendly ally.
struct om013 final : SpecificCard {
    void Init() override {
        Ally("Paladin of Unaxio", {.cost = 5,
                                   .attack = 3,
                                   .health = 6,
                                   .sub = Templar,
                                   .rarity = Rare,
                                   .use = Human,
                                   .abilityCost = 2,
                                   .abilityTargets = 1});
    }
    CardList GetAbilityTargets() override {
        return Where(GetTargets_AllFriendly(), [](Card card) { return card->HasNegativeEffects(); });
    }
    void OnUseAbility() override { FirstTarget()->RemoveNegativeEffects(false); }
    int GetDamageReduction(Card check, int, Card, bool, AttackTypeEnum damageType, bool) override {
        return IsMine(check) && (damageType == Ice || damageType == Fire) && PassivesOn() ? 1 : 0;
    }
};
