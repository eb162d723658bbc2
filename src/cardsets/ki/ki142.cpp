#include "cardmodel/SpecificCard.h"

// If you skipped your sacrifice this turn, draw a card. If you have 5 or fewer resources, draw a card.
struct ki142 final : SpecificCard {
    void Init() override { Ability("Sandwing Treasure", {.cost = 2, .rarity = Rare, .use = Shadow}); }
    bool CanCast() override { return true; }
    void OnCast() override {
        MoveToCastPosition();
        if (GameModel::Data().PlayerSkippedSacrificeThisTurn) Draw();
        if (GameModel::Resources().Count() <= 5) Draw();
        BlockInput(1);
        MoveCastCardToGraveyard();
    }
};
