#include "cardsets/ki/Families.h"

// 1D: An ally from your hand joins the crew. With 3 or more in the crew, deal 2 damage to all enemy allies instead.
struct ki193 final : RecruitingShip {
    void Init() override {
        Ship("Coastal Barrage Frigate", {.cost = 2, .durability = 5, .rarity = Rare, .use = Neutral, .abilityCost = 1});
        parent->UsesDurability = true;
    }
    int NumberOfAbilityTargets() override { return CrewSize() < 3; }
    bool CanUseAbility() override { return CrewSize() >= 3 || !GetAbilityTargets().IsEmpty(); }
    void OnUseAbility() override {
        if (!NumberOfAbilityTargets())
            for (Card ally : CardList(GameModel::EnemyAllies())) SpellDamage(ally, 2);
        RecruitingShip::OnUseAbility();
    }
    void StartTargeting() override { ClearTargets(); }
};
