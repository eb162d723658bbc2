#include "cardmodel/SpecificCard.h"

// Choose a hero. Its player shuffles their hand into their deck and draws as many cards. If it is your hero, draw 1
// more.
struct om054 final : SpecificCard {
    void Init() override { Ability("Change of Plans", {.cost = 2, .rarity = Common, .use = Hunter, .targets = 1}); }
    CardList GetTargets() override { return {GameModel::GetHero(), GameModel::GetEnemyHero()}; }
    void OnCast() override {
        const OwnerSideEnum side = FirstTarget()->OwnerSide;
        const CardList hand = GameModel::Hand(side);
        for (Card card : hand) {
            GameModel::RemoveHand(card);
            GameModel::AddDeck(card);
        }
        GameModel::ShuffleDeck(side);
        for (int i = 0; i < hand.Count() + (side == GameModel::CurSide()); ++i) GameModel::Draw(side);
        MoveCastCardToGraveyard();
    }
};
