#include "cardmodel/SpecificCard.h"

// An enemy ally's health becomes 1.
struct om059 final : SpecificCard {
    void Init() override { Ability("The Perfect Shot", {.cost = 4, .rarity = Uncommon, .use = Hunter, .targets = 1}); }
    CardList GetTargets() override { return GetTargets_EnemyAllies(); }
    void OnCast() override {
        FirstTarget()->GainHealth(1 - FirstTarget()->CurHealth);
        MoveCastCardToGraveyard();
    }
};
