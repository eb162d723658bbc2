#include "cardmodel/SpecificCard.h"

// Discard a card. Draw 2 cards. Exile Redux Channel. When Redux Channel is discarded from your hand, draw a card.
struct kn122 final : SpecificCard {
    void Init() override { Ability("Redux Channel", {.cost = 3, .rarity = Common, .use = Elemental, .targets = 1}); }
    CardList GetTargets() override {
        return Where(GameModel::Hand(), [this](Card card) { return card != parent; });
    }
    void OnCast() override {
        Discard(FirstTarget());
        Draw(2);
        GameModel::Exile(parent, true, false);
    }
    void AfterDiscardedFromAnywhere(OwnerSideEnum side, bool wasFromHand) override {
        if (wasFromHand) GameModel::Draw(side);
    }
    Card AI_PickBestTarget() override { return AI_PickCheapest(GetTargets()); }
};
