#include "cardmodel/SpecificCard.h"

// At the start of your turn, your hero takes 1 Poison damage for each item that you have, then destroy Poisoned Well.
// 2: Your opponent gains control of Poisoned Well. Deal 1 Poison damage to the enemy hero.
struct cp041 final : SpecificCard {
    void Init() override { Artifact("Poisoned Well", {.cost = 1, .rarity = Common, .use = Neutral, .abilityCost = 2}); }
    bool CanUseAbility() override {
        return !Any(GameModel::EnemyItems(), [this](Card item) { return item->IsSameCard(parent); });
    }
    void OnUseAbility() override {
        GameModel::SwitchSidesItem(parent);
        GameModel::GetEnemyHero()->Damage(1, GameModel::GetHero(), false, false, Poison);
    }
    void OnTurnStart() override {
        if (!PassivesOn()) return;
        const int items = Where(MyItems(), [](Card item) { return item->IsItem(); }).Count();
        MyHero()->Damage(items, MyHero(), false, false, Poison);
        Destroy(parent);
    }
    float AI_ActionScore() override {
        if (!GameModel::HandContains(parent)) return 500;
        const bool canPassItOn = GameModel::AvailableMana() >= GameModel::GetSummoningCost(parent) + AbilityCost();
        return canPassItOn && CanUseAbility() ? 100 : -500;
    }
};
