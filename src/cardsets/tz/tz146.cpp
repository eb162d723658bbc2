#include "cardmodel/SpecificCard.h"

// Your Aldmor allies have ambush. 1VA: An enemy ally's attack is 0 until the start of your next turn.
struct tz146 final : SpecificCard {
    Card usedOn;

    void Init() override {
        Artifact("Disruptor Field",
                 {.cost = 4, .rarity = Common, .use = Neutral, .abilityCost = 1, .abilityTargets = 1});
        parent->UsesShadowEnergy = true;
    }
    CardList GetAbilityTargets() override { return GetTargets_EnemyAllies(); }
    void OnUseAbility() override { usedOn = FirstTarget(); }
    int GetAttackValueChange(Card card) override { return card == usedOn && !IsImmune(card) ? -999 : 0; }
    void OnTurnStart() override { usedOn = {}; }
    void OnCardReset(Card card) override {
        if (card == usedOn) usedOn = {};
    }
    bool CheckHasAmbush(Card check) override { return IsMyAlly(check) && check->IsA(Aldmor) && PassivesOn(); }
};
