#include "cardmodel/SpecificCard.h"

// Other friendly allies with bows have +1 attack. Enemy allies with negative effects have -1 health. These also work
// while Farskrog the Dreadshot is in a crew.
struct ki087 final : SpecificCard {
    void Init() override {
        Ally("Farskrog the Dreadshot", {.cost = 3,
                                        .attack = 3,
                                        .health = 5,
                                        .sub = Krugal,
                                        .rarity = Uncommon,
                                        .use = Hunter,
                                        .attackType = Bow,
                                        .unique = true});
    }
    int GetAttackValueChange(Card card) override { return PassivesOn() ? CrewAttackValueChange(card) : 0; }
    int CrewAttackValueChange(Card card) override {
        return card != parent && IsMyAlly(card) && card->AttackType == Bow ? 1 : 0;
    }
    int GetHealthValueChange(Card card) override { return PassivesOn() ? CrewHealthValueChange(card) : 0; }
    int CrewHealthValueChange(Card card) override {
        return card->IsAlly() && !IsMine(card) && card->HasNegativeEffects() ? -1 : 0;
    }
};
