#include "cardmodel/SpecificCard.h"

// Can't be disabled. Enemy allies have meek during the turn they are summoned. 2VA: Target ally that isn't Aldmor is
// disabled for 2 turns.
struct tz042 final : SpecificCard {
    void Init() override {
        Ally("Aldmor Sentry", {.cost = 4,
                               .attack = 2,
                               .health = 6,
                               .sub = Aldmor,
                               .rarity = Common,
                               .use = Neutral,
                               .abilityCost = 2,
                               .abilityTargets = 1});
        parent->UsesShadowEnergy = true;
    }
    bool CheckHasMeek(Card check) override {
        return check->IsAlly() && !IsMine(check) && check->JustSummoned && PassivesOn() &&
               GameModel::CheckCanUsePassiveAbilities(check);
    }
    bool CanBeDisabled() override { return !PassivesOn(); }
    CardList GetAbilityTargets() override {
        return TargetableAllies([](Card ally) { return !ally->IsA(Aldmor); });
    }
    void OnUseAbility() override {
        if (!IsImmune(FirstTarget())) FirstTarget()->Disable(2);
    }
};
