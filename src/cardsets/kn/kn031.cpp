#include "cardmodel/SpecificCard.h"

// Irina may attack twice each turn.
struct kn031 final : SpecificCard {
    void Init() override {
        Ally("Irina, Guardian of the Swan",
             {.cost = 4, .attack = 2, .health = 6, .sub = Templar, .rarity = Rare, .use = Human, .unique = true});
    }
    bool CheckShouldExhaustAfterAttack(Card check) override {
        return check != parent || parent->AttackCount > 1 || !PassivesOn();
    }
};
