/*
 * Checks how the player's row of allies is laid out, and what an observer gets to see. The first
 * case adds allies straight to the model and compares the places that Playmat computes from it,
 * with no frame run in between. The second runs real frames, because a card could show its face
 * for a moment during the draw.
 */
#include <doctest/doctest.h>

#include "Table.h"
#include "matchscreen/Playmat.h"

using Side = OwnerSideEnum;

TEST_CASE("Rows shrink when they are full, and protectors stand before the others") {
    Table table;
    const auto summon = [](int id) { GameModel::AddAlly(OrvantaCard::Create(id, Side::Player), false); };
    constexpr int PLAIN = 25, PROTECTOR = 27;
    for (int i = 0; i < 5; ++i) summon(PLAIN);
    const auto step = [] {
        return Playmat::AlliesLocation(Side::Player, 1).x - Playmat::AlliesLocation(Side::Player, 0).x;
    };
    // The step is negative because x falls from one ally to the next.
    CHECK(step() == doctest::Approx(-3.4));
    const float line = Playmat::AlliesLocation(Side::Player, 0).z;
    summon(PROTECTOR);
    // With six allies the step is 16.7 / 6, about 2.78, instead of 3.4.
    CHECK(step() == doctest::Approx(-16.7 / 6));
    const float width = 34.4f * Playmat::ScaleOf(GameModel::Allies(Side::Player)[5]);
    // Doctest adds 1 to the larger value before applying epsilon, so the tolerance is about 0.02 *
    // 3.78 = 0.076.
    CHECK(width == doctest::Approx(-step()).epsilon(0.02));  // none covers another's figures
    // The protector was added last and has index 5. It moves to a smaller z than the old line
    // while the first ally moves to a larger one, so the row parts in both directions.
    CHECK(Playmat::AlliesLocation(Side::Player, 5).z < line);
    CHECK(Playmat::AlliesLocation(Side::Player, 0).z > line);
}

TEST_CASE("Who watches strangers sees no card that they draw, nor what they lay face down") {
    Table table;
    REQUIRE(table.Until(
        [] { return GameModel::CurGameState() >= GameState::mulligan && !Gameplay::Instance()->IsInputBlocked(); }));
    GameManager::match.mpIsObserving = true;
    GameManager::match.mpName1 = "Ann";
    GameManager::match.mpName2 = "Bob";
    const Card drawn = GameModel::Deck(Side::Player).Last();
    GameModel::RemoveHand(GameModel::Hand(Side::Player)[0]);
    GameModel::Draw(Side::Player);
    bool wasSeen = false;
    for (int frame = 0; frame < 180; ++frame) {
        table.Frame();
        // The card's own up axis in world space; a positive y means that its face is turned up.
        const glm::vec3 up = CardObject::Of(drawn)->GetTransform().Rotation() * glm::vec3(0, 1, 0);
        wasSeen = wasSeen || up.y > 0;
    }
    CHECK(GameModel::HandContains(drawn));
    CHECK(!wasSeen);

    constexpr int RICOCHET_TRAP = 20083;
    const Card trap = OrvantaCard::Create(RICOCHET_TRAP, Side::Player);
    GameModel::AddHand(trap);
    Gameplay::Instance()->ShowCard(trap, false);
    CHECK(Gameplay::Instance()->report.Text() == "Plays a hidden card.");
    // The match data is global, so the flag would otherwise make later cases observers too.
    GameManager::match.mpIsObserving = false;
}
