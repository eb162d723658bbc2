#include "cardmodel/SpecificCard.h"

// At the start of your turn, heal all friendly allies for 2. 0: Destroy an enemy Evil Ascendant.
struct va136 final : SpecificCard {
    void Init() override {
        Artifact("Good Ascendant", {.cost = 3, .rarity = Common, .use = Human, .abilityCost = 0, .abilityTargets = 1});
    }
    CardList GetAbilityTargets() override {
        return Where(GameModel::EnemyItems(), [](Card item) { return item->IsCardNumber(145, CardSet::Vessarite); });
    }
    void OnUseAbility() override { Destroy(FirstTarget()); }
    void OnTurnStart() override {
        if (!PassivesOn()) return;
        for (Card ally : CardList(MyAllies())) {
            ally->Heal(2, MyHero());
            BlockInput(1);
        }
    }
};
