#include "cardmodel/SpecificCard.h"

// When Crown of Ages is destroyed, deal 2 damage to the enemy ally with the lowest health. 1: Until the start of your
// next turn, a friendly Ravager or Warrior ally has +2 attack.
struct kn062 final : SpecificCard {
    Card abilityTarget;

    void Init() override {
        Artifact("Crown of Ages", {.cost = 2, .rarity = Common, .use = Warrior, .abilityCost = 1, .abilityTargets = 1});
    }
    void OnDestroyed(Card card, OwnerSideEnum) override {
        if (card != parent || !PassivesOn()) return;
        if (Card enemy = Weakest(Where(TheirAllies(), [](Card ally) { return ally->CurHealth > 0; }))) enemy->Damage(2);
    }
    CardList GetAbilityTargets() override {
        return Where(GetTargets_FriendlyAllies(),
                     [](Card ally) { return ally->IsA(Ravager) || Has(ally->UsableBy, Warrior); });
    }
    void OnUseAbility() override { abilityTarget = FirstTarget(); }
    void OnTurnStart() override { abilityTarget = {}; }
    void OnCardReset(Card card) override {
        if (card == abilityTarget) abilityTarget = {};
    }
    int GetAttackValueChange(Card card) override { return card == abilityTarget ? 2 : 0; }
    std::string GetPopupContentForCard(Card check) override { return AttackPopup(check); }
};
