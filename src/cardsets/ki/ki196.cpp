#include "cardsets/ki/Families.h"

// 1D: An ally from your hand joins the crew. With 2 or more in the crew, a damaged enemy ally joins it instead.
struct ki196 final : RecruitingShip {
    void Init() override {
        Ship("The Captor's Crest", {.cost = 3,
                                    .durability = 4,
                                    .rarity = Rare,
                                    .use = Hunter | Vorrak,
                                    .abilityCost = 1,
                                    .abilityTargets = 1});
        parent->UsesDurability = true;
    }
    CardList GetAbilityTargets() override {
        if (CrewSize() < 2) return HandAllies();
        return Where(GetTargets_EnemyAllies(),
                     [this](Card ally) { return ally->IsDamaged() && ally->CanCastOnSpecifiedSide(MySide()); });
    }
};
