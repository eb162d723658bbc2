#include "cardmodel/SpecificCard.h"

// When combat damage is dealt to an enemy, Spoils of War gains +1 durability. 3D: A card from any graveyard becomes
// one of your resources.
struct ki066 final : SpecificCard {
    void Init() override {
        Artifact("Spoils of War",
                 {.cost = 1, .durability = 1, .rarity = Common, .use = Warrior, .abilityCost = 3, .abilityTargets = 1});
        parent->UsesDurability = true;
    }
    void OnAttackDamage(Card, Card target) override {
        if (!IsMine(target) && PassivesOn()) GainDurability(parent, 1);
    }
    CardList GetAbilityTargets() override {
        return InGraveyards([](Card) { return true; });
    }
    bool CanUseAbility() override { return parent->Durability > 2 && !GetAbilityTargets().IsEmpty(); }
    void OnUseAbility() override {
        if (!FirstTarget()) return;
        DigUpResource(FirstTarget());
        for (int i = 0; i < 3; ++i) LoseDurability();
    }
};
