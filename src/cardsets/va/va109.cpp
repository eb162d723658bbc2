#include "cardmodel/SpecificCard.h"

// An enemy ally is disabled for 1 turn. Draw a card.
struct va109 final : SpecificCard {
    void Init() override { Ability("Mugged!", {.cost = 2, .rarity = Common, .use = Rogue, .targets = 1}); }
    CardList GetTargets() override { return GetTargets_EnemyAllies(); }
    void OnCast() override {
        FirstTarget()->Disable(1);
        Draw();
        MoveCastCardToGraveyard();
    }
};
