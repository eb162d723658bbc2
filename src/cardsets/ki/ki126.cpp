#include "cardmodel/SpecificCard.h"

// Deal 5 Electric damage to an enemy ally. Your hero takes 2 damage.
struct ki126 final : SpecificCard {
    void Init() override { Ability("Thunderbolt", {.cost = 2, .rarity = Common, .use = Elemental, .targets = 1}); }
    CardList GetTargets() override { return GetTargets_EnemyAllies(); }
    void OnCast() override {
        SpellDamage(FirstTarget(), 5, Electric);
        SpellDamage(MyHero(), 2);
        MoveCastCardToGraveyard();
    }
};
