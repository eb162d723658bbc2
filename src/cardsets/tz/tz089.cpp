#include "cardmodel/SpecificCard.h"

// The first time each turn that your hero takes damage, Knight of the Crimson Dusk has +2 attack until the start of
// your next turn. The first time each turn that it takes damage itself, heal your hero for 2.
struct tz089 final : SpecificCard {
    bool hasAvenged = false, hasHealed = false;  // this turn
    int attackIncrease = 0;

    void Init() override {
        Ally("Knight of the Crimson Dusk", {.cost = 5, .attack = 4, .health = 6, .rarity = Rare, .use = Priest});
    }
    void OnBeforeDamage(Card damagedCard, DamageInfo& di) override {
        if (di.DamageType == AttackTypeEnum::HealthReduction || !PassivesOn()) return;
        if (damagedCard == parent && !std::exchange(hasHealed, true)) Heal(MyHero(), 2);
        if (damagedCard == MyHero() && !hasAvenged && parent->CurHealth > 0) {
            hasAvenged = true;
            attackIncrease += 2;
            parent->UpdateAttack();
        }
    }
    int GetAttackValueChange(Card card) override { return card == parent ? attackIncrease : 0; }
    void OnBeforeTurnStart() override {
        hasAvenged = hasHealed = false;
        attackIncrease = 0;
    }
    void OnTurnEnd() override { hasAvenged = hasHealed = false; }
    std::string GetPopupContentForCard(Card check) override { return AttackPopup(check); }
};
