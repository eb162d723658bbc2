#include "cardmodel/SpecificCard.h"

// Your hero has ambush. When your hero deals combat damage, put Boooomerang on the bottom of its owner's deck. 0VA:
// Your hero attacks the enemy ally with the highest cost.
struct kn182 final : SpecificCard {
    void Init() override {
        Weapon("Boooomerang",
               {.cost = 2, .attack = 2, .durability = 1, .rarity = Common, .use = Neutral, .abilityCost = 0});
        parent->UsesShadowEnergy = true;
    }
    bool CanUseAbility() override { return !GetTargets_EnemyAllies().IsEmpty(); }
    void OnUseAbility() override {
        Card ally = Best(
            GameModel::EnemyAllies(), [](Card enemy) -> int { return enemy->CastCost; }, 0);
        Card hero = MyHero();
        if (ally && !IsImmune(ally) && hero->CanAttack(false) && ally->CanBeAttackedBy(hero, false))
            GameModel::Attack(hero, ally, false);
    }
    bool CheckHasAmbush(Card check) override { return check == MyHero() && PassivesOn(); }
    // It must outlast the fight to fly on.
    void OnEnterCombat(Card attacker, Card target) override {
        if (FoeOf(MyHero(), attacker, target) && PassivesOn()) parent->Durability += 1;
    }
    void OnExitCombat(Card attacker, Card target) override {
        if (FoeOf(MyHero(), attacker, target)) LoseDurability();
    }
    void OnAfterDamage(Card, DamageInfo& di) override {
        if (di.Source != MyHero() || !di.IsCombatDamage || !PassivesOn()) return;
        GameModel::RemoveItem(parent);
        parent->ResetCard(OwnerSideEnum::Unset);
        PutUnderOwnersDeck(parent);
    }
};
