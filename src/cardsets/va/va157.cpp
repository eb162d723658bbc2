/*
 * Draws in turns, one card for the caster and then one for the opponent, three times over.
 */
#include "cardmodel/SpecificCard.h"

// Both players draw 3 cards.
struct va157 final : SpecificCard {
    void Init() override { Ability("Bad Santa", {.cost = 2, .rarity = Rare, .use = Neutral}); }
    void OnCast() override {
        MoveToCastPosition();
        for (int i = 0; i < 3; ++i) {
            Draw();
            GameModel::Draw(TheirSide());
        }
        BlockInput(1);
        MoveCastCardToGraveyard();
    }
};
