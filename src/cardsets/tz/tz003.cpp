#include "cardmodel/SpecificCard.h"

// When Unaxio Squire is summoned, it gains 1 health if your opponent has an ally. 0: Target ally has +2 attack this
// turn.
struct tz003 final : SpecificCard {
    CardList usedOn;  // this turn; an ally may stand in it more than once

    void Init() override {
        Ally("Unaxio Squire", {.cost = 2,
                               .attack = 0,
                               .health = 3,
                               .sub = Templar,
                               .rarity = Common,
                               .use = Human,
                               .abilityCost = 0,
                               .abilityTargets = 1});
    }
    void OnSummonedOrEnteredPlay(Card card) override {
        if (IsSummoningOf(card) && !GameModel::EnemyAllies().IsEmpty() && PassivesOn()) parent->GainHealth(1);
    }
    CardList GetAbilityTargets() override { return GetTargets_AllAllies(); }
    void OnUseAbility() override { usedOn.Add(FirstTarget()); }
    int GetAttackValueChange(Card card) override {
        int bonus = 0;
        for (Card used : usedOn) bonus += used == card ? 2 : 0;
        return bonus;
    }
    void OnTurnEnd() override { usedOn.Clear(); }
    void OnCardReset(Card card) override { usedOn.Remove(card); }
    std::string GetPopupContentForCard(Card check) override { return AttackPopup(check); }
};
