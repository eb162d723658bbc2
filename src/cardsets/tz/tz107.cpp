#include "cardmodel/SpecificCard.h"

// When Crusher of the Weak is summoned, exile an enemy ally that costs 3 or less. Combat damage from such allies to it
// is reduced to 1.
struct tz107 final : SpecificCard {
    void Init() override {
        Ally("Crusher of the Weak", {.cost = 6,
                                     .attack = 6,
                                     .health = 4,
                                     .sub = CardSubTypeEnum::Vorrak,
                                     .rarity = Uncommon,
                                     .use = Vorrak,
                                     .attackType = Claw});
    }
    CardList GetTargets() override {
        return Where(GetTargets_EnemyAllies(), [](Card ally) { return ally->CastCost <= 3; });
    }
    int NumberOfTargets() override { return TargetsIfAny(); }
    void OnCast() override {
        GameModel::AddAlly(parent, true);
        if (FirstTarget() && !GameModel::CheckHasSteadfast(FirstTarget())) GameModel::Exile(FirstTarget(), true, false);
    }
    int GetDamageReduction(Card check, int damage, Card attacker, bool isCombatDamage, AttackTypeEnum, bool) override {
        if (check != parent || !isCombatDamage || damage <= 0 || !attacker || !attacker->IsAlly()) return 0;
        return attacker->CastCost <= 3 && PassivesOn() ? damage - 1 : 0;
    }
};
