#include "cardmodel/SpecificCard.h"

// When Harbinger of the Lost enters play, both players discard the top card of their deck.
struct kn039 final : SpecificCard {
    void Init() override {
        Ally("Harbinger of the Lost",
             {.cost = 2, .attack = 2, .health = 3, .sub = Undead, .rarity = Common, .use = Shadow});
    }
    void OnSummonedOrEnteredPlay(Card card) override {
        if (card != parent || !PassivesOn()) return;
        for (OwnerSideEnum side : {GameModel::CurSide(), GameModel::EnemySide()}) DiscardTopCard(side);
    }
};
