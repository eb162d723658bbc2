/*
 * Weapon whose ability wounds any ally that can be targeted, on either side, and raises its attack
 * for the turn. allyDamaged links the steps: OnUseAbility sets it and GetAttackValueChange grants
 * the bonus to that card alone.
 */
#include "cardmodel/SpecificCard.h"

// 1VA: Deal 1 damage to an ally. It has +2 attack this turn.
struct kn194 final : SpecificCard {
    Card allyDamaged;

    void Init() override {
        Weapon("Gromm's Axe", {.cost = 5,
                               .attack = 2,
                               .durability = 4,
                               .rarity = Rare,
                               .use = Vorrak,
                               .abilityCost = 1,
                               .abilityTargets = 1});
        parent->UsesShadowEnergy = true;
    }
    CardList GetAbilityTargets() override {
        CardList allies = GetTargets_EnemyAllies();
        allies.Add(GetTargets_FriendlyAllies());
        return allies;
    }
    void OnUseAbility() override {
        // An immune ally takes no damage and isn't remembered, so it gets no bonus either.
        if (IsImmune(FirstTarget())) return;
        allyDamaged = FirstTarget();
        SpellDamage(allyDamaged, 1);
    }
    int GetAttackValueChange(Card card) override { return card == allyDamaged ? 2 : 0; }
    void OnTurnEnd() override { allyDamaged = {}; }
    // Without this, a card reset during the turn would still match allyDamaged and keep the +2.
    void OnCardReset(Card card) override {
        if (card == allyDamaged) allyDamaged = {};
    }
    std::string GetPopupContentForCard(Card check) override { return AttackPopup(check); }
};
