#include "cardmodel/SpecificCard.h"

// Damage to friendly frozen allies is reduced by 1. Damage to enemy frozen allies is increased by 1. 0VA: Freeze an
// enemy ally and Icebound Denizen for a turn.
struct ki039 final : SpecificCard {
    bool hasFrozenItself = false;

    void Init() override {
        Ally("Icebound Denizen", {.cost = 3,
                                  .attack = 1,
                                  .health = 5,
                                  .sub = Homunculus,
                                  .rarity = Uncommon,
                                  .use = Shadow,
                                  .attackType = Ice,
                                  .abilityCost = 0,
                                  .abilityTargets = 1});
        parent->UsesShadowEnergy = true;
    }
    CardList GetAbilityTargets() override { return GetTargets_EnemyAllies(); }
    void OnUseAbility() override {
        if (Card ally = FirstTarget(); ally && !IsImmune(ally)) ally->Freeze(1);
        parent->Freeze(1);
        hasFrozenItself = true;
    }
    void OnTurnStart() override {
        if (!std::exchange(hasFrozenItself, false) || parent->FrozenCountdown != 1) return;
        parent->FrozenCountdown = 0;
        parent->StopEffect("Ice");
    }
    int GetDamageReduction(Card check, int, Card, bool, AttackTypeEnum, bool) override {
        if (!check->IsAlly() || !check->IsFrozen() || !PassivesOn()) return 0;
        return IsMine(check) ? 1 : -1;
    }
};
