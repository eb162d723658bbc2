#include "cardmodel/SpecificCard.h"

// Once each turn, when Ozonf, Elemental Titan takes combat damage, draw a card. When he is discarded while you have no
// other Ozonf, he enters play with 2 less attack and 2 less health.
struct ki124 final : SpecificCard {
    int drewOnTurn = -1;

    void Init() override {
        Ally("Ozonf, Elemental Titan", {.cost = 5,
                                        .attack = 4,
                                        .health = 6,
                                        .rarity = Epic,
                                        .use = Elemental,
                                        .attackType = Electric,
                                        .unique = true});
    }
    void OnAttackDamage(Card, Card target) override {
        if (target != parent || drewOnTurn == GameModel::TurnCounter() || !PassivesOn()) return;
        drewOnTurn = GameModel::TurnCounter();
        Draw();
    }
    void AfterDiscardedFromAnywhere(OwnerSideEnum side, bool) override {
        Card self = parent;
        const bool hasAnother = Any(GameModel::Allies(side), [self](Card ally) { return ally->IsSameCard(self); });
        if (hasAnother || !GameModel::GraveyardContains(self)) return;
        self->OwnerSide = side;
        ReturnToPlay(self);
        Gain(self, -2, -2);
    }
};
