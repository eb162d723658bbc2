#include "cardmodel/SpecificCard.h"

// Exhaust your ready hero. All enemy allies are disabled for 1 turn. Draw a card.
struct om079 final : SpecificCard {
    void Init() override { Ability("Smoke Screen", {.cost = 4, .rarity = Uncommon, .use = Rogue}); }
    bool CanCast() override { return !GameModel::GetHero()->IsEffectivelyExhausted(); }
    void OnCast() override {
        GameModel::GetHero()->SetFullyExhausted(true);
        for (Card ally : CardList(GameModel::EnemyAllies())) ally->Disable(1);
        Draw();
        MoveCastCardToGraveyard();
    }
};
