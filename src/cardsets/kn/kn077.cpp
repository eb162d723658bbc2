#include "cardmodel/SpecificCard.h"

// Allies that your hero damages in combat are frozen for 1 turn. During your turn, when an enemy is frozen, deal 1 Ice
// damage to it. 2VA: An enemy ally is frozen for 1 turn.
struct kn077 final : SpecificCard {
    void Init() override {
        Artifact("Urigon's Fang", {.cost = 3, .rarity = Uncommon, .use = Mage, .abilityCost = 2, .abilityTargets = 1});
        parent->UsesShadowEnergy = true;
    }
    CardList GetAbilityTargets() override {
        return Where(GetTargets_EnemyAllies(), [](Card ally) { return !ally->IsFrozen(); });
    }
    void OnUseAbility() override {
        if (!IsImmune(FirstTarget())) FirstTarget()->Freeze(1);
    }
    void OnFrozen(Card card) override {
        if (!IsMine(card) && IsMyTurn() && PassivesOn()) SpellDamage(card, 1, Ice);
    }
    void OnBeforeDamage(Card damagedCard, DamageInfo& di) override {
        if (di.Source != MyHero() || !GameModel::Data().InCombat || di.DamageType == AttackTypeEnum::HealthReduction)
            return;
        const bool survives = di.Damage > 0 && di.Damage < damagedCard->CurHealth;
        if (survives && damagedCard->IsAlly() && !IsMine(damagedCard) && PassivesOn()) damagedCard->Freeze(1);
    }
};
