#include "matchscreen/TestMode.h"

#include <algorithm>
#include <stdexcept>

#include "cardmodel/CardCatalogue.h"
#include "engine/scenefile/SceneValue.h"
#include "match/DeckText.h"
#include "match/GameModel.h"
#include "match/MatchSetup.h"
#include "match/MatchStats.h"
#include "matchscreen/Gameplay.h"
#include "matchscreen/Practice.h"
#include "session/Decks.h"
#include "session/GameManager.h"
#include "session/Match.h"
#include "session/Session.h"

using namespace engine;
using Side = OwnerSideEnum;

namespace {

constexpr int RESOURCES = 10, FIRST_HAND = 5;

// On top of the deck, and seen there.
Card AddToDeck(int id, Side side) {
    const Card card = OrvantaCard::Create(id, side);
    GameModel::AddDeck(card);
    GameModel::Game()->UpdateHand(true);
    return card;
}

int SomeHeroFor(const std::vector<int>& cards) {
    for (int hero = 1; hero <= 20; ++hero)
        if (std::ranges::all_of(cards, [=](int id) { return CardCatalogue::CheckCard(hero, id); })) return hero;
    return 0;
}

}  // namespace

void TestMode::Start(const std::vector<std::string>& names) {
    if (names.empty()) throw std::invalid_argument("name the cards to test, such as va021 or \"Portal\"");
    atHand.clear();
    int hero = 0;
    for (const std::string& name : names) {
        const int id = DeckText::FindCard(name);
        if (!id) throw std::invalid_argument("no such card: " + name);
        MatchSetup::IsHero(id) ? hero = id : atHand.emplace_back(id);
    }
    Practice::Choose(DeckText::StarterDeck(hero).empty() ? SomeHeroFor(atHand) : hero, 0);
    std::vector<int>& deck = GameManager::decks.playerDeck;
    deck = Practice::TakeDeck();
    if (hero) deck[0] = hero;
    isWanted = true;
}

bool TestMode::IsOn() { return isWanted && GameManager::match.mid == 0 && !GameManager::session.loggedOn; }

void TestMode::OnStart() {
    MatchStats::Instance().Reset();
    GameModel::SetCurSide(Side::Player);
    for (const Side side : {Side::Player, Side::Enemy})
        for (int i = 0; i < RESOURCES; ++i) GameModel::CreateResource(side);
    GameModel::GetHero()->SetShadowEnergy(RESOURCES);
    GameModel::GameStateActivate(GameState::action);
    for (const int id : atHand) AddToDeck(id, Side::Player);
    const int count = std::clamp(int(atHand.size()), FIRST_HAND, GameModel::MaxHandSize());
    for (int i = 0; i < count; ++i) GameModel::Draw(Side::Player);
    for (int i = 0; i < FIRST_HAND; ++i) GameModel::Draw(Side::Enemy);
}

void TestMode::OnFrame(float) {
    const Gameplay* game = Gameplay::Instance();
    const bool mayPress = card && game->IsPlayersTurn() && game->IsAnimationsDone() && !game->clickedCard &&
                          GameModel::CurGameState() != GameState::target;
    for (const auto& button : buttons) button->interactable = mayPress;
    if (game->exiting) Owner().SetActive(false);
}

void TestMode::OnChanged(const std::string& name) {
    card = DeckText::FindCard(name);
    if (card && MatchSetup::IsHero(card)) card = 0;  // both sides have theirs
    found->text = card ? CardCatalogue::GetCardName(card) : name.empty() ? "" : "No such card";
}

void TestMode::SetTesting() {
    GameManager::PressedGUIButton();
    AddToDeck(card, Side::Player);
    if (!GameModel::IsHandFull(Side::Player)) GameModel::Draw(Side::Player);
}

void TestMode::SetTestingAI() {
    GameManager::PressedGUIButton();
    for (const CardList& cards : {CardList(GameModel::EnemyHand()), CardList(GameModel::EnemyDeck())})
        for (const Card other : cards) {
            other->SetCard(card, Side::Enemy);
            other->OriginalCardNumber = card;
            GameModel::Game()->Show(other, MatchScreen::Part::Face);
        }
}

void TestMode::SetTestingAICast() {
    GameManager::PressedGUIButton();
    const Card cast = AddToDeck(card, Side::Enemy);
    if (cast->IsAbility() && !cast->IsSupport()) return GameModel::Draw(Side::Enemy);
    GameModel::SetCurSide(Side::Enemy);
    GameModel::Command([&] {
        GameModel::RemoveDeck(cast);
        GameModel::OnCardCast(cast);
    });
    GameModel::SetCurSide(Side::Player);
}

void TestMode::Describe(Type<TestMode>& type) {
    FIELD(found).Required();
    FIELD(buttons).Required();
    CALL(OnChanged);
    CALL(SetTesting);
    CALL(SetTestingAI);
    CALL(SetTestingAICast);
}
