#include "matchscreen/Practice.h"

#include "engine/base/Random.h"
#include "match/DeckText.h"
#include "server/Decks.h"

static int SomeHeroBut(int other) {
    const int hero = engine::Random::Range(1, 20);
    return hero == other ? 20 : hero;
}

void Practice::Choose(int playersHero, int opponentsHero) {
    std::vector<int>& playerDeck = GameManager::decks.playerDeck;
    if (playersHero || playerDeck.empty())
        playerDeck = DeckText::StarterDeck(playersHero ? playersHero : SomeHeroBut(0));
    const int own = playerDeck.empty() ? 0 : playerDeck[0];
    GameManager::decks.enemyDeck = DeckText::StarterDeck(opponentsHero ? opponentsHero : SomeHeroBut(own));
}
