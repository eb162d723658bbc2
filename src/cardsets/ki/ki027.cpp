#include "cardmodel/SpecificCard.h"

// Hull Lurker has +2 attack while you have a ship. While it is in a crew, it returns to play when an enemy ally with
// negative effects is destroyed.
struct ki027 final : SpecificCard {
    void Init() override {
        Ally("Hull Lurker", {.cost = 3, .attack = 2, .health = 4, .sub = Pirate, .rarity = Uncommon, .use = Shadow});
    }
    int GetAttackValueChange(Card card) override { return card == parent && MyShip() && PassivesOn() ? 2 : 0; }
    void CrewAllyKilled(Card ally, OwnerSideEnum beforeDestroyedOwnerSide) override {
        if (ally->HasNegativeEffects() && beforeDestroyedOwnerSide != MySide() && parent->AttachedTo)
            GameModel::ReturnCrewToPlay(parent);
    }
};
