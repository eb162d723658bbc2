#include "cardmodel/SpecificCard.h"

// Undercity Smuggler has +1 attack while she has ambush, and +1 attack while she has stealth. When she returns to your
// hand, draw a card.
//
// The draw belongs to the return of allies to a hand, in the match model.
struct ki103 final : SpecificCard {
    void Init() override {
        Ally("Undercity Smuggler",
             {.cost = 3, .attack = 3, .health = 4, .sub = Outlaw, .rarity = Common, .use = Rogue});
    }
    int GetAttackValueChange(Card card) override {
        return card == parent && PassivesOn() ? GameModel::CheckHasAmbush(card) + GameModel::CheckHasStealth(card) : 0;
    }
};
