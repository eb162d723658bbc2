#include "cardmodel/SpecificCard.h"

// When your hero kills an enemy ally in combat, your opponent draws a card, then discards a random card. While
// Thoughtripper's Cutlass has 4 or more attack, cards that your opponent discards go to your hand.
struct kn195 final : SpecificCard {
    void Init() override {
        Weapon("Thoughtripper's Cutlass", {.cost = 5, .attack = 2, .durability = 4, .rarity = Rare, .use = Rogue});
    }
    void OnKillsInCombat(Card killer, Card killed) override {
        if (killer != MyHero() || !killed->IsAlly() || IsMine(killed) || !PassivesOn()) return;
        GameModel::Draw(TheirSide());
        const CardList& hand = GameModel::Hand(TheirSide());
        if (!hand.IsEmpty()) Discard(hand[GameModel::RandomRange(0, hand.Count())]);
    }
    void OnDiscardFromHand(OwnerSideEnum side, Card discardedCard) override {
        if (side == MySide() || parent->Attack < 4 || GameModel::IsHandFull(MySide()) || !PassivesOn()) return;
        discardedCard->OwnerSide = MySide();
        GameModel::AddHand(discardedCard);
    }
};
