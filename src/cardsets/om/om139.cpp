#include "cardmodel/SpecificCard.h"

// When your hero gains shadow energy, Rothem's Visage gains +1 durability, up to 5. When Rothem's Visage is destroyed,
// your hero takes 5 damage. 2VA: Allies have haste this turn.
struct om139 final : SpecificCard {
    bool usedAbility = false;

    void Init() override {
        Armor("Rothem's Visage",
              {.cost = 7, .defense = 3, .durability = 5, .rarity = Epic, .use = Warrior, .abilityCost = 2});
        parent->UsesShadowEnergy = true;
    }
    void OnUseAbility() override { usedAbility = true; }
    void OnTurnEnd() override { usedAbility = false; }
    bool CheckHasHaste(Card check) override {
        return usedAbility && GameModel::AlliesContains(check) && !IsImmune(check) && PassivesOn();
    }
    void OnGainedShadowEnergy(Card card) override {
        if (card == MyHero() && parent->Durability <= 4 && PassivesOn()) GainDurability(parent, 1);
    }
    void OnDestroyed(Card card, OwnerSideEnum) override {
        if (card == parent && PassivesOn()) MyHero()->Damage(5);
    }
};
