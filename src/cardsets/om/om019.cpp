#include "cardmodel/SpecificCard.h"

// Bloodstained Marauder has +1 attack for each point of damage on it.
struct om019 final : SpecificCard {
    void Init() override {
        Ally("Bloodstained Marauder",
             {.cost = 3, .attack = 3, .health = 4, .sub = Ravager, .rarity = Common, .use = Shadow});
    }
    int GetAttackValueChange(Card card) override {
        return card == parent && PassivesOn() ? std::max(0, parent->MaxHealth - parent->CurHealth) : 0;
    }
};
