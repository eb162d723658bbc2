#include "cardmodel/SpecificCard.h"

// Shuffle an ally without steadfast into its owner's deck.
struct om064 final : SpecificCard {
    void Init() override { Ability("Banish", {.cost = 3, .rarity = Uncommon, .use = Priest, .targets = 1}); }
    CardList GetTargets() override {
        return TargetableAllies([](Card ally) { return !GameModel::CheckHasSteadfast(ally); });
    }
    void OnCast() override {
        ShuffleAllyIntoItsOwnersDeck(FirstTarget());
        MoveCastCardToGraveyard();
    }
};
