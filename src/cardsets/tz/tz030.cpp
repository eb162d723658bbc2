#include "cardmodel/SpecificCard.h"

// When Barrabus the Tainted is summoned, both heroes lose all shadow energy. Deal that much damage to an enemy ally.
// 2VA: Deal 2 damage to the enemy hero and all enemy allies.
struct tz030 final : SpecificCard {
    void Init() override {
        Ally("Barrabus the Tainted", {.cost = 7,
                                      .attack = 4,
                                      .health = 7,
                                      .sub = Aldmor,
                                      .rarity = Epic,
                                      .use = Shadow,
                                      .abilityCost = 2,
                                      .unique = true});
        parent->UsesShadowEnergy = true;
    }
    CardList GetTargets() override { return GetTargets_EnemyAllies(); }
    int NumberOfTargets() override { return GameModel::Data().SummonedByHeroAbility ? 0 : TargetsIfAny(); }
    void OnCast() override {
        if (!GameModel::Data().SummonedByHeroAbility && PassivesOn()) {
            int drained = 0;
            for (Card hero : {MyHero(), TheirHero()}) {
                drained += hero->ShadowEnergy;
                hero->SetShadowEnergy(0);
            }
            DealDamage(FirstTarget(), drained);
        }
        GameModel::AddAlly(parent, true);
    }
    void OnUseAbility() override {
        DealDamage(TheirHero(), 2);
        for (Card ally : CardList(TheirAllies())) DealDamage(ally, 2);
    }
};
