#include "cardmodel/SpecificCard.h"

// Draw a card. If your opponent has at least as many resources as you, destroy one of their resources.
struct va142 final : SpecificCard {
    void Init() override { Ability("Here Be Monsters", {.cost = 3, .rarity = Common, .use = Shadow}); }
    bool IsSummonedAbilityTargeted() override { return true; }
    void OnCast() override {
        Draw();
        if (GameModel::EnemyResources().Count() >= GameModel::Resources().Count()) {
            MoveToCastPosition();
            DestroyResource(TheirSide());
        }
        MoveCastCardToGraveyard();
    }
};
