#include "session/TestGame.h"

#include <utility>

#include "cardmodel/CardIds.h"
#include "core/base/Loc.h"
#include "engine/base/Random.h"
#include "session/Decks.h"
#include "session/GameManager.h"
#include "session/Match.h"
#include "session/SavedDecks.h"

static TestGame::Tested tested;

const std::vector<int>& TestGame::Deck() { return tested.deck; }

std::string TestGame::UnsavedDeck() {
    if (!isActive || !tested.isUnsaved) return "";
    return tested.name.empty() ? Loc::T("DB_THIS_DECK") : tested.name;
}

void TestGame::Start(Tested deck) {
    tested = std::move(deck);
    Play();
}

void TestGame::Play() {
    isAskedFor = true;
    isReturning = false;
    GameManager::ResetBattleVariables();
    GameManager::SetEnemyDeck(OpponentDeck(tested.deck.empty() ? 0 : CardIds::HeroNumber(tested.deck[0])));
    GameManager::LoadScene("Gameplay");
}

std::vector<int> TestGame::OpponentDeck(int playerHero) {
    std::vector<std::vector<int>> decks;
    for (const int hero : SavedDecks::HeroNumbers()) {
        if (hero == playerHero) continue;
        auto deck = SavedDecks::Parse(GameManager::GetStarterDeck(hero));
        if (!deck.empty()) decks.push_back(std::move(deck));
    }
    if (decks.empty()) return SavedDecks::Parse(GameManager::GetStarterDeck(playerHero));
    return decks[size_t(engine::Random::Range(0, int(decks.size())))];
}

bool TestGame::Begin() { return isActive = std::exchange(isAskedFor, false); }

void TestGame::Finish() {
    isActive = false;
    isReturning = true;
    GameManager::LoadScene("DeckBuilderV2");
}

std::optional<TestGame::Tested> TestGame::TakeReturn() {
    if (!std::exchange(isReturning, false)) return {};
    return tested;
}
