#include "cardmodel/SpecificCard.h"

// When Sliver of Shadow is played, if your hero has no shadow energy, it gains 1.
struct va192 final : SpecificCard {
    void Init() override {
        Weapon("Sliver of Shadow",
               {.cost = 3, .attack = 2, .durability = 2, .rarity = Uncommon, .use = Vorrak | Elemental});
    }
    void OnCast() override {
        if (!parent->SummonedAlready && MyHero()->ShadowEnergy == 0 && PassivesOn()) MyHero()->SetShadowEnergy(1);
        GameModel::AddItem(parent);
    }
};
