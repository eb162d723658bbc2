#include "cardmodel/SpecificCard.h"

// When Aldmor Vanquisher is summoned, deal 2 damage to an enemy ally. 1VA: Deal 2 damage to all damaged enemy allies.
struct tz047 final : SpecificCard {
    void Init() override {
        Ally("Aldmor Vanquisher",
             {.cost = 5, .attack = 3, .health = 5, .sub = Aldmor, .rarity = Epic, .use = Neutral, .abilityCost = 1});
        parent->UsesShadowEnergy = true;
    }
    CardList GetTargets() override { return GetTargets_EnemyAllies(); }
    int NumberOfTargets() override { return TargetsIfAny(); }
    void OnCast() override {
        GameModel::AddAlly(parent, true);
        DealDamage(FirstTarget(), 2);
    }
    void OnUseAbility() override {
        for (Card ally : CardList(TheirAllies()))
            if (ally->IsDamaged() && !IsImmune(ally)) DealDamage(ally, 2, AttackTypeEnum::None);
    }
};
