#include "cardsets/ki/Families.h"

// Duration 3. Your abilities and items cost 1 less while you have a ship.
struct ki139 final : LastingSupport<3> {
    void Init() override { Support("Trade Routes", {.cost = 2, .rarity = Rare, .use = Human}); }
    int GetSummoningCostIncrease(Card card) override {
        return IsMine(card) && (card->IsAbility() || card->IsItem()) && MyShip() && GameModel::ItemsContains(parent) &&
                       PassivesOn()
                   ? -1
                   : 0;
    }
    std::string GetPopupContentForCard(Card check) override {
        return GetSummoningCostIncrease(check) && GameModel::HandContains(check) ? Popup("Cost reduced by 1.") : "";
    }
};
