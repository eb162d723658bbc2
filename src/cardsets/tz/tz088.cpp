#include "cardmodel/SpecificCard.h"

// Your hero takes 2 damage and gains 1 shadow energy. When Temptation is discarded, heal your hero for 2. The enemy
// hero loses 1 shadow energy.
struct tz088 final : SpecificCard {
    void Init() override { Ability("Temptation", {.cost = 1, .rarity = Uncommon, .use = Priest}); }
    void OnCast() override {
        Card hero = MyHero();
        hero->Damage(2, hero);
        hero->SetShadowEnergy(hero->ShadowEnergy + 1);
        MoveCastCardToGraveyard();
    }
    void AfterDiscardedFromAnywhere(OwnerSideEnum, bool) override {
        Heal(MyHero(), 2);
        TheirHero()->SetShadowEnergy(TheirHero()->ShadowEnergy - 1);
    }
};
