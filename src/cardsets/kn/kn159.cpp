#include "cardmodel/SpecificCard.h"

// 1D: Deal 1 damage to a hero. It gains 1 shadow energy.
struct kn159 final : SpecificCard {
    void Init() override {
        Artifact("Aldmor Accelerator",
                 {.cost = 4, .durability = 4, .rarity = Rare, .use = Neutral, .abilityCost = 1, .abilityTargets = 1});
        parent->UsesDurability = true;
    }
    CardList GetAbilityTargets() override {
        return Where({MyHero(), TheirHero()}, [this](Card hero) { return hero->CanBeTargetedBy(MyHero(), false); });
    }
    void OnUseAbility() override {
        BlockInput(1);
        Card hero = FirstTarget();
        SpellDamage(hero, 1);
        hero->SetShadowEnergy(hero->ShadowEnergy + 1);
        LoseDurability();
    }
};
