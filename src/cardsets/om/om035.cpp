#include "cardmodel/SpecificCard.h"

// Your weapons and armor cost 1 less.
struct om035 final : SpecificCard {
    void Init() override { Artifact("Smith Shop", {.cost = 2, .rarity = Common, .use = Warrior}); }
    int GetSummoningCostIncrease(Card card) override {
        return IsMine(card) && (card->IsWeapon() || card->IsArmor()) && PassivesOn() ? -1 : 0;
    }
};
