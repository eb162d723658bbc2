#include "cardmodel/SpecificCard.h"

// When an enemy hero or ally deals ability damage to Twisted Familiar, deal 2 damage to it. 0: Ready up to 2 of your
// resources. Destroy Twisted Familiar at the end of this turn.
struct om017 final : SpecificCard {
    bool usedAbility = false;
    bool isStrikingBack = false;  // two of them would never stop

    void Init() override {
        Ally("Twisted Familiar", {.cost = 2,
                                  .attack = 1,
                                  .health = 4,
                                  .rarity = Common,
                                  .use = Shadow,
                                  .attackType = Claw,
                                  .abilityCost = 0});
    }
    void OnBeforeDamage(Card damagedCard, DamageInfo& di) override {
        if (isStrikingBack) return;
        Card culprit = di.Source;
        if (damagedCard != parent || !culprit || IsMine(culprit) || di.Damage == 0 || di.IsCombatDamage) return;
        if (di.DamageType == AttackTypeEnum::HealthReduction || GameModel::GraveyardContains(culprit)) return;
        if ((!culprit->IsHero() && !culprit->IsAlly()) || !PassivesOn()) return;
        isStrikingBack = true;
        DealDamage(culprit, 2);
        isStrikingBack = false;
    }
    void OnUseAbility() override {
        usedAbility = true;
        GameModel::RenewResources(2);
    }
    void OnTurnEnd() override {
        if (usedAbility) DealDamage(parent, 99, AttackTypeEnum::EndOfTurn);
    }
};
