#include "cardmodel/SpecificCard.h"

// Remove one of your resources, and up to 2 of your opponent's. Your opponent keeps at least 2.
struct va098 final : SpecificCard {
    void Init() override { Ability("Plague", {.cost = 4, .rarity = Uncommon, .use = Priest}); }
    bool CanCast() override { return !GameModel::Resources().IsEmpty() || !GameModel::EnemyResources().IsEmpty(); }
    void OnCast() override {
        MoveToCastPosition();
        DoNewEffect(oldPlaguePriest, {});
        const int theirs = GameModel::EnemyResources().Count();
        if (!GameModel::Resources().IsEmpty()) Remove(GameModel::Resources().Last());
        for (int i = std::max(theirs - 2, 2); i < theirs; ++i) Remove(GameModel::EnemyResources().Last());
        MoveCastCardToGraveyard();
    }

private:
    // It isn't destroyed: no card hears of it.
    void Remove(Card resource) const {
        GameModel::RemoveResource(resource);
        if (MatchScreen* screen = GameModel::Game()) screen->MoveCard(resource, MatchScreen::Move::ResourceDestroyed);
    }
};
