#include "cardmodel/SpecificCard.h"

// When Cobraskin Wraps is played, destroy one resource of each player and draw a card.
struct va170 final : SpecificCard {
    bool inPlay = false;

    void Init() override {
        Armor("Cobraskin Wraps", {.cost = 4, .defense = 1, .durability = 3, .rarity = Rare, .use = Hunter | Priest});
    }
    void OnCast() override {
        if (inPlay) return;
        SpecificCard::OnCast();
        if (!PassivesOn()) return;
        inPlay = true;
        DestroyResource(GameModel::EnemySide());
        DestroyResource(GameModel::CurSide());
        Draw();
    }
};
