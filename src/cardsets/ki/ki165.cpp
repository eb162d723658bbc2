#include "cardsets/ki/Families.h"

// 0: Cunning Quartermaster joins the crew of your ship. When he joins a crew, renew 2 resources.
struct ki165 final : Sailor {
    void Init() override {
        Ally("Cunning Quartermaster",
             {.cost = 4, .attack = 1, .health = 6, .sub = Pirate, .rarity = Common, .use = Neutral, .abilityCost = 0});
    }
    void AfterJoiningCrew(Card) override { GameModel::RenewResources(2); }
};
