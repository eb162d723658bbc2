#include "cardmodel/SpecificCard.h"

// Heal all friendly allies for 2. Draw a card.
struct va135 final : SpecificCard {
    void Init() override { Ability("Campfire Stories", {.cost = 2, .rarity = Common, .use = Human}); }
    void OnCast() override {
        for (Card ally : CardList(MyAllies())) ally->Heal(2, MyHero());
        Draw();
        MoveCastCardToGraveyard();
    }
};
