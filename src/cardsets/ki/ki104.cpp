#include "cardmodel/SpecificCard.h"

// Return a friendly ally to your hand. If it had ambush or stealth, draw a card.
struct ki104 final : SpecificCard {
    void Init() override { Ability("Vanishing Act", {.cost = 1, .rarity = Common, .use = Rogue, .targets = 1}); }
    CardList GetTargets() override { return GetTargets_FriendlyAllies(); }
    void OnCast() override {
        MoveToCastPosition();
        if (Card ally = FirstTarget()) {
            const bool wasHidden = GameModel::CheckHasStealth(ally) || GameModel::CheckHasAmbush(ally);
            if (CheckHandSize(ally, false) && !GameModel::CheckHasSteadfast(ally))
                GameModel::ReturnAllyToHandFromPlay(ally, false);
            if (wasHidden) Draw();
        }
        MoveCastCardToGraveyard();
    }
};
