#include "cardmodel/SpecificCard.h"

// If you don't have more resources than your opponent, Escalate becomes one of your resources and your opponent draws
// a card.
struct ki125 final : SpecificCard {
    void Init() override { Ability("Escalate", {.cost = 0, .rarity = Common, .use = Elemental}); }
    bool CanCast() override { return true; }
    void OnCast() override {
        if (GameModel::EnemyResources().Count() < GameModel::Resources().Count()) return MoveCastCardToGraveyard();
        const OwnerSideEnum opponent = TheirSide();
        GameModel::AddResource(parent);
        GameModel::Draw(opponent);
    }
};
