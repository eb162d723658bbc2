#include "cardmodel/SpecificCard.h"

// When Adlard the Just is summoned, deal 2 Arcane damage to all enemy allies. When he deals damage, heal your hero for
// 1. 1VA: Deal 2 Arcane damage to an enemy.
struct tz090 final : SpecificCard {
    void Init() override {
        Ally("Adlard the Just", {.cost = 7,
                                 .attack = 2,
                                 .health = 6,
                                 .sub = Templar,
                                 .rarity = Rare,
                                 .use = Priest,
                                 .attackType = Arcane,
                                 .abilityCost = 1,
                                 .abilityTargets = 1,
                                 .unique = true});
        parent->UsesShadowEnergy = true;
    }
    void OnCast() override {
        GameModel::AddAlly(parent, true);
        if (!PassivesOn()) return;
        for (Card ally : CardList(TheirAllies())) DealDamage(ally, 2, Arcane);
    }
    void OnBeforeDamage(Card, DamageInfo& di) override {
        if (di.Source == parent && di.DamageType != AttackTypeEnum::HealthReduction && PassivesOn()) Heal(MyHero(), 1);
    }
    CardList GetAbilityTargets() override { return GetTargets_AllEnemies(); }
    void OnUseAbility() override { DealDamage(FirstTarget(), 2, Arcane); }
};
