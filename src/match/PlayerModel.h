#pragma once

#include <utility>

#include "cardmodel/Card.h"
#include "cardmodel/CurrentMatch.h"

// A list of cards in play. Its changes are known to the walks over the cards in play.
class CardRow : public CardList {
public:
    void Add(Card card) {
        CardList::Add(card);
        PlayChanged();
    }
    void Insert(int i, Card card) {
        CardList::Insert(i, card);
        PlayChanged();
    }
    void RemoveAt(int i) {
        CardList::RemoveAt(i);
        PlayChanged();
    }
    bool Remove(Card card) {
        int i = IndexOf(card);
        if (i >= 0) RemoveAt(i);
        return i >= 0;
    }
};

// A pile. The last card is the top: draws take it.
class CardZone : public CardList {
public:
    // random(n) gives a number from 0 to n - 1.
    template <class Random>
    void Shuffle(Random random) {
        CardList shuffled;
        while (Count() > 0) {
            int i = random(Count());
            shuffled.Add((*this)[i]);
            RemoveAt(i);
        }
        CardList::operator=(std::move(shuffled));
    }
};

// One side's cards. Hand, deck, allies, items and resources hold what the side controls; graveyard, removed (exiled)
// and orphaned cards are kept under their original owner.
struct PlayerModel {
    Card hero;
    CardRow allies;
    CardRow items;
    CardZone resources;
    CardList hand;
    CardList removed;
    CardZone deck;
    CardZone graveyard;
    CardList orphanedCards;  // in no zone right now, such as a card being cast
    int maxHandSize = 7;
    int cardBack = 0;
};
