#include "cardmodel/SpecificCard.h"

// 3VA: Deal 1 damage to an enemy ally. Until the start of your next turn, all further damage to it is doubled.
struct kn005 final : SpecificCard {
    Card usedOn;

    void Init() override {
        Hero("Garth Ravensoul", {.health = 27, .use = Human | Rogue, .abilityCost = 3, .abilityTargets = 1});
    }
    CardList GetAbilityTargets() override { return GetTargets_EnemyAllies(); }
    void OnUseAbility() override {
        if (IsImmune(FirstTarget())) return;
        DealDamage(FirstTarget(), 1);
        usedOn = FirstTarget();
    }
    int GetDamageReduction(Card check, int damage, Card, bool, AttackTypeEnum, bool) override {
        return check == usedOn ? -std::max(damage, 0) : 0;
    }
    void OnTurnStart() override { usedOn = {}; }
    void OnCardReset(Card card) override {
        if (card == usedOn) usedOn = {};
    }
    std::string GetPopupContentForCard(Card check) override {
        return check == usedOn ? Popup("All damage to this ally is doubled.") : "";
    }
};
