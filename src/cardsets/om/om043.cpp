#include "cardmodel/SpecificCard.h"

// Deal 5 Fire damage to an enemy ally. All enemy allies are set ablaze.
struct om043 final : SpecificCard {
    void Init() override { Ability("Meteor Shower", {.cost = 4, .rarity = Common, .use = Mage, .targets = 1}); }
    CardList GetTargets() override { return GetTargets_EnemyAllies(); }
    void OnCast() override {
        SpellDamage(FirstTarget(), 5, Fire);
        for (Card ally : CardList(GameModel::EnemyAllies())) ally->SetOnFire(GameModel::GetHero());
        MoveCastCardToGraveyard();
    }
};
