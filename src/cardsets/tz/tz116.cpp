#include "cardmodel/SpecificCard.h"

// Steadfast. When you play Stardust Actualizer, reveal the top card of your deck. If it is an ally, put it into play
// with 1 attack and 1 health.
struct tz116 final : SpecificCard {
    void Init() override {
        Ally("Stardust Actualizer",
             {.cost = 3, .attack = 2, .health = 4, .rarity = Common, .use = Elemental, .attackType = Claw});
    }
    bool CheckHasSteadfast(Card check) override { return check == parent && PassivesOn(); }
    void OnCast() override {
        GameModel::AddAlly(parent, true);
        if (GameModel::Deck().IsEmpty() || !PassivesOn()) return;
        Card top = GameModel::Deck().Last();
        Reveal(top);
        if (!top->IsAlly() || !top->CanCast()) return;
        GameModel::RemoveDeck(top);
        EnterAsSpark(top);
    }
};
