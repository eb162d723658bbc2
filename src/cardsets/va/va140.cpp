#include "cardmodel/SpecificCard.h"

// Play only with 2 or more allies in your graveyard. Draw 2 cards. Your hero gains 2 health.
struct va140 final : SpecificCard {
    void Init() override { Ability("Honored Dead", {.cost = 3, .rarity = Rare, .use = Human}); }
    bool CanCast() override {
        return Where(GameModel::Graveyard(), [](Card card) { return card->IsAlly(); }).Count() >= 2;
    }
    void OnCast() override {
        Draw(2);
        MyHero()->GainHealth(2);
        MoveCastCardToGraveyard();
    }
};
