#include "cardsets/ki/Families.h"

// When an ally joins the crew while the active location is yours, draw a card. 1D: An ally from your hand joins the
// crew.
struct ki198 final : RecruitingShip {
    void Init() override {
        Ship("The Horizon's Reach",
             {.cost = 3, .durability = 4, .rarity = Uncommon, .use = Neutral, .abilityCost = 1, .abilityTargets = 1});
        parent->UsesDurability = true;
    }
    void AfterJoiningCrew(Card) override {
        Card location = GameModel::GetActiveLocation();
        if (location && IsMine(location) && PassivesOn()) Draw();
    }
};
