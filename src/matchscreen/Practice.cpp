#include "matchscreen/Practice.h"

#include <utility>

#include "engine/base/Random.h"
#include "match/DeckText.h"
#include "session/Decks.h"

static int chosenHero = 0, lentHero = 0;

static int SomeHeroBut(int other) {
    const int hero = engine::Random::Range(1, 20);
    return hero == other ? 20 : hero;
}

void Practice::Choose(int playersHero, int opponentsHero) {
    std::vector<int>& playerDeck = GameManager::decks.playerDeck;
    if (playerDeck.empty()) playerDeck = DeckText::StarterDeck(SomeHeroBut(0));
    chosenHero = playersHero;
    const int own = playersHero ? playersHero : playerDeck[0];
    GameManager::decks.enemyDeck = DeckText::StarterDeck(opponentsHero ? opponentsHero : SomeHeroBut(own));
}

std::vector<int> Practice::TakeDeck() {
    lentHero = std::exchange(chosenHero, 0);
    return lentHero ? DeckText::StarterDeck(lentHero) : GameManager::decks.playerDeck;
}

int Practice::LentHero() { return lentHero; }
