#include "cardmodel/SpecificCard.h"

// When Deepwood Tiger is summoned, reveal the top card of your opponent's deck. It enters play on their side as a 0/2
// Wild ally without abilities.
struct ki082 final : SpecificCard {
    void Init() override {
        Ally("Deepwood Tiger",
             {.cost = 3, .attack = 3, .health = 5, .sub = Wild, .rarity = Common, .use = Hunter, .attackType = Claw});
    }
    void OnCast() override {
        GameModel::AddAlly(parent, true);
        if (GameModel::EnemyDeck().IsEmpty() || !PassivesOn()) return;
        Card top = GameModel::EnemyDeck().Last();
        Reveal(top);
        if (top->IsAlly() && !top->CanCastOnSpecifiedSide(TheirSide())) return;
        GameModel::RemoveDeck(top);
        top->CardType = CardTypeEnum::Ally;  // what it was has never been in play
        EnterAsPlainAlly(top, {.sub = Wild, .attackType = Claw, .attack = 0, .health = 2},
                         "Lost all abilities and became a Wild ally with claw attack.");
    }
};
