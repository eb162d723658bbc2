#include "cardmodel/SpecificCard.h"

// Both players see the top card of your deck. While it is an ally, friendly allies have +1 attack and +1 health.
struct kn149 final : SpecificCard {
    void Init() override { Artifact("Meat Wagon", {.cost = 3, .rarity = Uncommon, .use = Shadow}); }
    bool CanViewTopCard() override { return MySide() == OwnerSideEnum::Player && PassivesOn(); }
    bool CanViewEnemyTopCard() override { return MySide() == OwnerSideEnum::Enemy && PassivesOn(); }
    void OnTopOfDeckChanged(OwnerSideEnum side) override {
        if (side == MySide()) GameModel::RefreshStatus();
    }
    void OnDiscardFromDeck(OwnerSideEnum side, Card) override { OnTopOfDeckChanged(side); }
    int GetAttackValueChange(Card card) override { return IsFed(card) ? 1 : 0; }
    int GetHealthValueChange(Card card) override { return IsFed(card) ? 1 : 0; }
    std::string GetPopupContentForCard(Card check) override { return AttackPopup(check, " attack and +1 health."); }

private:
    bool IsFed(Card card) const {
        const CardList& deck = GameModel::Deck(MySide());
        return IsMyAlly(card) && !deck.IsEmpty() && deck.Last()->IsAlly() && PassivesOn();
    }
};
