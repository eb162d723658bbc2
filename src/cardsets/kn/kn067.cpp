#include "cardmodel/SpecificCard.h"

// 0: Exhaust Yari Bladedancer. This turn, another ally has extra attack equal to Yari Bladedancer's attack.
struct kn067 final : SpecificCard {
    Card usedOn;
    int lentAttack = 0;  // as it was then: two of them would raise each other without end

    void Init() override {
        Ally("Yari Bladedancer", {.cost = 2,
                                  .attack = 2,
                                  .health = 3,
                                  .sub = Yari,
                                  .rarity = Uncommon,
                                  .use = Warrior,
                                  .abilityCost = 0,
                                  .abilityTargets = 1});
    }
    CardList GetAbilityTargets() override {
        return TargetableAllies([this](Card ally) { return ally != parent; });
    }
    void OnUseAbility() override {
        usedOn = FirstTarget();
        lentAttack = parent->Attack;
        parent->SetFullyExhausted(true);
    }
    int GetAttackValueChange(Card card) override { return card == usedOn ? lentAttack : 0; }
    void OnTurnEnd() override { usedOn = {}; }
    void OnCardReset(Card card) override {
        if (card == usedOn) usedOn = {};
    }
    std::string GetPopupContentForCard(Card check) override { return AttackPopup(check); }
};
