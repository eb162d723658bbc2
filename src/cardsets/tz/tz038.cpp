#include "cardmodel/SpecificCard.h"

// 0VA: Use only if a card other than a hero used shadow energy this turn. Your hero gains 1 shadow energy.
struct tz038 final : SpecificCard {
    void Init() override {
        Ally("Darklight Apprentice",
             {.cost = 2, .attack = 1, .health = 4, .sub = Aldmor, .rarity = Rare, .use = Neutral, .abilityCost = 0});
        parent->UsesShadowEnergy = true;
    }
    bool CanUseAbility() override { return GameModel::Data().ShadowEnergyWasUsedNotHeroThisTurn; }
    void OnUseAbility() override { MyHero()->SetShadowEnergy(MyHero()->ShadowEnergy + 1); }
};
