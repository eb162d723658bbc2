#include "cardmodel/SpecificCard.h"

// When Caravan Smuggler is summoned, you may shuffle a card from your hand into its owner's deck and draw a card.
struct cp020 final : SpecificCard {
    void Init() override {
        Ally("Caravan Smuggler",
             {.cost = 2, .attack = 2, .health = 3, .sub = Outlaw, .rarity = Common, .use = Neutral});
    }
    int NumberOfTargets() override { return TargetsIfAny(); }
    CardList GetTargets() override {
        return Where(GameModel::Hand(), [this](Card card) { return card != parent; });
    }
    void OnCast() override {
        GameModel::AddAlly(parent, true);
        if (!FirstTarget()) return;
        ShuffleFromHand(FirstTarget());
        Draw();
    }
};
