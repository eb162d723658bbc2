#include "cardmodel/SpecificCard.h"

// Each player draws 2 cards. If these are of the same type, they are discarded. Otherwise their items and allies enter
// play, and abilities and locations are discarded.
//
// A hand with room for one card only keeps it, and its player draws again instead of the other one.
struct ki157 final : SpecificCard {
    void Init() override { Ability("Audacious Greed", {.cost = 2, .rarity = Rare, .use = Neutral}); }
    bool CanCast() override { return true; }
    void OnCast() override {
        MoveToCastPosition();
        OwnerSideEnum side = MySide();
        for (int pass = 0; pass < 2; ++pass) {
            const int room = GameModel::MaxHandSize(side) - GameModel::Hand(side).Count();
            const CardList& deck = GameModel::Deck(side);
            const int count = std::clamp(std::min(room, deck.Count()), 0, 2);
            CardList drawn;
            for (int i = 1; i <= count; ++i) drawn.Add(deck[deck.Count() - i]);
            for (int i = 0; i < 2; ++i) GameModel::Draw(side);
            if (count == 1) continue;
            if (count == 2) Share(drawn);
            side = OppositeOf(side);
        }
        SpecificCard::OnCast();
    }

private:
    void Share(const CardList& drawn) const {
        const bool isPair = drawn[0]->CardType == drawn[1]->CardType;
        for (Card card : drawn) {
            if (!GameModel::HandContains(card)) continue;
            if (isPair || !(card->IsItem() || card->IsAlly()) || !card->CanCast()) {
                Discard(card);
                continue;
            }
            GameModel::RemoveHand(card);
            card->SummonedAlready = true;
            card->IsItem() ? GameModel::AddItem(card) : GameModel::AddAllyWithoutSummoning(card);
        }
    }
};
