#include "cardmodel/SpecificCard.h"

// Allies that fight Molten Destroyer are set ablaze. When it is damaged, deal 1 Fire damage to the enemy that did it
// or, if nobody did, to the hero whose turn it is.
struct va057 final : SpecificCard {
    void Init() override {
        Ally("Molten Destroyer",
             {.cost = 5, .attack = 4, .health = 5, .rarity = Rare, .use = Shadow, .attackType = Fire});
    }
    void OnAfterDamage(Card damagedCard, DamageInfo& di) override {
        if (damagedCard != parent || di.Damage <= 0 || di.DamageType == AttackTypeEnum::HealthReduction) return;
        if (!PassivesOn()) return;
        // Damage that nobody dealt is blamed on the hero whose turn it is.
        Card culprit = di.Source ? di.Source : GameModel::GetHero();
        if (!culprit) return;
        if (di.Source && (IsMine(culprit) || !(culprit->IsHero() || culprit->IsAlly()))) return;
        DealDamage(culprit, 1, Fire);
    }
    void OnEnterCombat(Card attacker, Card target) override {
        if (attacker != parent && target != parent) return;
        Card opponent = attacker == parent ? target : attacker;
        if (opponent->IsAlly() && PassivesOn()) opponent->SetOnFire(parent);
    }
};
