/*
 * Checks how the opponent's plays look to the one who watches: how long a card can be read, when
 * it is aimed, when it turns dark and what cuts the wait short. StartOpponentsTurn puts a
 * ReplayController in the opponent's place, GiveOpponent deals a card, and Play appends a move to
 * the match history for the controller to carry out. Conditions passed to table.Within count what
 * is visible while the match runs on.
 */
#include <doctest/doctest.h>

#include "Table.h"
#include "match/ReplayController.h"
#include "presentation/CardComposite.h"
#include "tween/sTween.h"

using Side = OwnerSideEnum;

namespace {

// The rate turns counted frames into seconds: 0.7 of a second are 42 frames, 0.2 are 12.
constexpr int FIREBALL = 71, FRAMES_A_SECOND = 60;

// The other side has the turn, and does what the test writes into the history.
void StartOpponentsTurn(Table& table) {
    REQUIRE(table.Until(
        [] { return GameModel::CurGameState() >= GameState::mulligan && !Gameplay::Instance()->IsInputBlocked(); }));
    Gameplay::Instance()->controllers[1] = std::make_unique<ReplayController>();
    // Starts reading at the end of the history, so that only moves added by Play are carried out
    // and not those of the match so far.
    GameManager::match.mpTurnIndex = int(GameManager::match.mpHistory.size());
    for (int i = 0; i < 5; ++i) GameModel::CreateResource(Side::Enemy);
    GameModel::SetCurSide(Side::Enemy);
    GameModel::UpdateAvailableMana();
    GameModel::GameStateActivate(GameState::action);
    table.Wait(1);
}

Card GiveOpponent(Table& table, int id) {
    const Card card = OrvantaCard::Create(id, Side::Enemy);
    GameModel::AddHand(card);
    Gameplay::Instance()->UpdateHand(true);
    table.Wait(0.6);
    return card;
}

// A move is its letter followed by the card's guid, so "C" with guid 12 adds "C12".
void Play(const char* move, Card card) { GameManager::match.mpHistory += move + std::to_string(card.Guid()); }

// A default Color means that the face isn't tinted; any other counts as dark here.
engine::Color TintOf(const CardObject& card) { return card.Get<CardComposite>()->face->SharedMaterial()->color; }

}  // namespace

TEST_CASE("Who watches can read what the opponent plays, and sees at whom it aims before it hits") {
    Table table;
    StartOpponentsTurn(table);
    const Card spell = GiveOpponent(table, FIREBALL), hero = GameModel::GetHero(Side::Player);
    const CardObject& shown = *CardObject::Of(spell);

    Play("C", spell);
    int readable = 0;
    REQUIRE(table.Within(5, [&] {
        // A card that is tinted or covered by its "Activated" effect isn't counted as readable.
        const bool isClear = TintOf(shown) == engine::Color() && !shown.cardItems->Child("Activated");
        readable += shown.IsHeldUp() && !sTween::IsMoving(&shown.Owner()) && isClear;
        // The spell now waits for its target. "T" is written only after this, so the time to read
        // and the time to aim are measured apart.
        return GameModel::CurGameState() == GameState::target;
    }));
    CHECK(readable >= 0.7 * FRAMES_A_SECOND);
    CHECK(table.TextOf("Turn/Hint") == "Plays Fireball.");

    const int health = hero->CurHealth;
    Play("T", hero);
    int aimed = 0;
    REQUIRE(table.Within(5, [&] {
        // The tip counts as aimed while it is less than 2 units from the hero; it must stay there
        // for at least 12 frames before the damage falls.
        if (const engine::SceneObject* tip = shown.Owner().Child("Targeting(Clone)/target"))
            aimed += glm::distance(tip->transform.Position(), CardObject::Of(hero)->GetTransform().Position()) < 2;
        return hero->CurHealth < health;
    }));
    CHECK(aimed >= 0.2 * FRAMES_A_SECOND);
    CHECK(table.TextOf("Turn/Hint") == "Plays Fireball on Boris Skullcrusher.");
    table.Wait(2);
    CHECK(!shown.outline->ActiveSelf());  // it lies in the graveyard
}

TEST_CASE("A card summoned in the opponent's turn is dark only once it lies on the board") {
    Table table;
    StartOpponentsTurn(table);
    const Card ally = GiveOpponent(table, 21);
    const CardObject& shown = *CardObject::Of(ally);
    Play("C", ally);
    REQUIRE(table.Within(5, [&] { return shown.IsHeldUp(); }));
    // Remembers a dark tint from any single frame, which a check at the end would miss.
    bool wasDark = false;
    REQUIRE(table.Within(8, [&] {
        wasDark = wasDark || (shown.IsHeldUp() && TintOf(shown) != engine::Color());
        return GameModel::AlliesContains(ally) && shown.IsAtRestPosition();
    }));
    CHECK(!wasDark);
    CHECK(TintOf(shown) != engine::Color());
}

TEST_CASE("Escape, like a tap, lets the opponent's card go on its way") {
    Table table;
    StartOpponentsTurn(table);
    const Card spell = GiveOpponent(table, FIREBALL);
    Play("C", spell);
    REQUIRE(table.Within(5, [&] { return CardObject::Of(spell)->IsHeldUp(); }));
    table.Key(engine::Key::Escape);
    // Escape is used up by the card and doesn't open the menu as well.
    CHECK(!table.IsShown("Game Menu"));
    CHECK(table.Within(2, [] { return GameModel::CurGameState() == GameState::target; }));
}

TEST_CASE("The opponent's card doesn't wait for its face when nothing is drawn any more") {
    Table table;
    StartOpponentsTurn(table);
    const Card spell = GiveOpponent(table, FIREBALL);
    Play("C", spell);
    REQUIRE(table.Within(5, [&] { return CardObject::Of(spell)->IsHeldUp(); }));
    // With nothing drawn yet, the card counts as readable.
    REQUIRE(table.Within(1, [&] { return Gameplay::Instance()->IsReadable(spell); }));
    table.Picture();  // the only one: the face isn't on it yet
    // Once a picture exists without the face, the card counts as unreadable, and no other picture
    // follows to change that. The play has to go on without it.
    REQUIRE(!Gameplay::Instance()->IsReadable(spell));
    CHECK(table.Within(5, [] { return GameModel::CurGameState() == GameState::target; }));
}
