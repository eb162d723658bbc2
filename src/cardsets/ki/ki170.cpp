#include "cardmodel/SpecificCard.h"

// While Buccaneer Captain is in a crew, friendly Pirate allies have +1 attack. When he is discarded, he joins the crew
// of your ship.
struct ki170 final : SpecificCard {
    void Init() override {
        Ally("Buccaneer Captain", {.cost = 5, .attack = 3, .health = 6, .sub = Pirate, .rarity = Rare, .use = Neutral});
    }
    int CrewAttackValueChange(Card card) override { return IsMyAlly(card) && card->IsA(Pirate) ? 1 : 0; }
    void AfterDiscardedFromAnywhere(OwnerSideEnum side, bool) override {
        Card self = parent, ship = GameModel::GetShipForSide(side);
        if (!ship || !GameModel::GraveyardContains(self)) return;
        GameModel::RemoveGraveyard(self, true);
        self->OwnerSide = side;
        ship->Script().AllyJoinsCrew(self);
    }
};
