/*
 * Defines a weapon whose ability, for 1 shadow energy, burns an enemy ally and deals 1 Fire damage
 * to it, naming the owner's hero in both calls. The AI picks from the same target list that the
 * ability offers, and scores 0 when it is empty.
 */
#include "cardmodel/SpecificCard.h"

// 1VA: An enemy ally is set ablaze. Deal 1 Fire damage to it.
struct va189 final : SpecificCard {
    void Init() override {
        Weapon("Wrath of Summer", {.cost = 4,
                                   .attack = 1,
                                   .durability = 4,
                                   .rarity = Rare,
                                   .use = Mage | Priest,
                                   .attackType = Fire,
                                   .abilityCost = 1,
                                   .abilityTargets = 1});
        parent->UsesShadowEnergy = true;
    }
    CardList GetAbilityTargets() override { return GetTargets_EnemyAllies(); }
    void OnUseAbility() override {
        Card target = FirstTarget();
        // An immune target ends the ability here, so it gets neither the fire nor the damage.
        if (IsImmune(target)) return;
        target->SetOnFire(MyHero());
        target->Damage(1, MyHero(), false, false, Fire);
    }
    Card AI_PickBestTarget() override { return BestTargetForDamage(GetAbilityTargets(), 1); }
    float AI_ActionScore() override {
        if (!GameModel::Items().Contains(parent)) return AI_ActionScoreHeroItem();
        return GetAbilityTargets().IsEmpty() ? 0 : 100;
    }
};
