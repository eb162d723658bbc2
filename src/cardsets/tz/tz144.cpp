#include "cardmodel/SpecificCard.h"

// If a location is in play, put target ally on top of its owner's deck. Otherwise, draw 2 cards.
struct tz144 final : SpecificCard {
    void Init() override { Ability("Rest for the Weary", {.cost = 3, .rarity = Uncommon, .use = Neutral}); }
    int NumberOfTargets() override { return GameModel::Locations().IsEmpty() ? 0 : 1; }
    CardList GetTargets() override {
        return TargetableAllies([](Card ally) { return !GameModel::CheckHasSteadfast(ally); });
    }
    void OnCast() override {
        if (GameModel::Locations().IsEmpty()) {
            MoveToCastPosition();
            Draw(2);
            BlockInput(1);
        } else if (Card ally = FirstTarget()) {
            const OwnerSideEnum side = ally->OwnerSide;
            GameModel::RemoveAlly(ally);
            ally->OwnerSide = ally->OriginalOwner;
            GameModel::AddDeck(ally);
            ally->ResetCard(true, side);
        }
        MoveCastCardToGraveyard();
    }
};
