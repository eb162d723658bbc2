/*
 * Plays a match by simulated clicks and drags, and reads the outcome mainly from GameModel, not
 * from the picture. The first case goes from the mulligan through resource, ally, attack and end
 * of turn, then forces the end and starts another match from the panel. The second drops a card
 * where it is refused and then clicks it. Game time passes only while Table waits or drags, so the
 * game has to settle in the awaited phase before the next move is worth making.
 */
#include <doctest/doctest.h>

#include "Table.h"
#include "matchscreen/Playmat.h"

using Side = OwnerSideEnum;

namespace {

constexpr glm::vec3 TABLE{0, 0, 9};

// Goes through the hand in display order and returns the first match. If none fits, the result is
// a default Card, which tests as false, so callers can use it directly as a condition.
Card FindInHand(auto&& isWanted) {
    for (const Card card : GameModel::HandInDisplayOrder(Side::Player))
        if (isWanted(card)) return card;
    return Card();
}

bool IsPlayable(Card card) { return GameModel::Data().HighlightedCards.Contains(card); }

}  // namespace

TEST_CASE("A match is played with the pointer, from the first hand to the panel at its end, and again") {
    Table table;
    if (!table.Until([] { return GameModel::CurGameState() == GameState::mulligan; })) FAIL("no cards were dealt");
    // The click sits inside the polled condition because the button may appear some frames after
    // the mulligan has begun.
    REQUIRE(table.Until([&] {
        if (table.IsShown("First Red")) table.Click("First Red");  // keeps the hand
        return GameModel::CurGameState() == GameState::sacrifice;
    }));

    bool hasCast = false, hasAttacked = false;
    // Six turns are the limit, since an early hand may hold no ally that can be paid. A turn once
    // begun is played to its end, even when both flags are set halfway.
    for (int turn = 0; turn < 6 && !(hasCast && hasAttacked); ++turn) {
        REQUIRE(table.UntilPlayersTurn(GameState::sacrifice));
        const int resources = GameModel::Resources(Side::Player).Count();
        // A card that isn't an ally is given up first, to keep allies for casting. With a hand of
        // nothing but allies, the first card displayed goes instead.
        const Card given = FindInHand([](Card card) { return !card->IsAlly(); });
        const glm::vec3 place = Playmat::ResourcesLocation(Side::Player, 0) + glm::vec3(0, 1, 0);
        table.Drag(table.On(given ? given : GameModel::HandInDisplayOrder(Side::Player)[0]), table.On(place), 12);
        CHECK(GameModel::Resources(Side::Player).Count() == resources + 1);

        REQUIRE(table.UntilPlayersTurn(GameState::action));
        if (const Card ally = FindInHand(
                [](Card card) { return card->IsAlly() && card->NumberOfTargets() == 0 && IsPlayable(card); })) {
            table.Drag(table.On(ally), table.On(TABLE), 12);
            CHECK(GameModel::AlliesContains(ally));
            hasCast = true;
            REQUIRE(table.UntilPlayersTurn(GameState::action));
            ally->SetNeverBeenReadied(false);  // as if a turn had passed, which it might not live to see
            ally->MakeReadied();
            // IsPlayable below reads the highlighted cards, so the phase is entered anew after the
            // ally's state was changed by hand.
            GameModel::GameStateActivate(GameState::action);
            REQUIRE(table.UntilPlayersTurn(GameState::action));
        }
        for (const Card ally : CardList(GameModel::Allies(Side::Player))) {
            const Card hero = GameModel::GetHero(Side::Enemy);
            // A turn without a fit attacker passes without failing; hasAttacked then stays false
            // and the loop tries again next turn.
            if (!IsPlayable(ally) || !ally->CanAttack() || !hero->CanBeAttackedBy(ally)) continue;
            const int health = hero->CurHealth;
            table.Drag(table.On(ally), table.On(hero), 12);
            REQUIRE(table.UntilPlayersTurn(GameState::action));
            CHECK(hero->CurHealth < health);
            hasAttacked = true;
            break;
        }
        REQUIRE(table.Within(5, [&] { return table.IsShown("First"); }));
        table.Click("First");  // ends the turn
        CHECK(table.Within(5, [] { return GameModel::CurSide() == Side::Enemy; }));
    }
    CHECK(hasCast);
    CHECK(hasAttacked);

    // Ends the match without playing it out; the end panel must then come up by itself.
    GameModel::GetHero(Side::Enemy)->SetHealth(0);
    REQUIRE(table.Until([&] { return table.IsShown("End"); }));
    table.Click("End/Panel/Buttons/Play Again");
    // The old screen can still be the instance while it is exiting, so both conditions are needed
    // to prove a new match.
    CHECK(table.Within(5, [] { return Gameplay::Instance() && !Gameplay::Instance()->exiting; }));
}

TEST_CASE("A card that is let go where it can't be played returns, and a click looks at it") {
    Table table;
    // Animations must be over as well, because the card's resting place is measured next and a
    // moving card would give a wrong one.
    REQUIRE(table.Until([&] {
        if (table.IsShown("First Red")) table.Click("First Red");
        return GameModel::CurGameState() == GameState::sacrifice && GameModel::CurSide() == Side::Player &&
               Gameplay::Instance()->IsAnimationsDone();
    }));
    const Card card = GameModel::HandInDisplayOrder(Side::Player)[0];
    const glm::vec2 home = table.On(card);
    table.Drag(home, table.On(TABLE), 12);
    table.Wait(1);
    CHECK(GameModel::HandContains(card));
    // Two pixels of play are allowed around the place where the drag began.
    CHECK(glm::distance(table.On(card), home) < 2);

    table.Click(home);
    CHECK(Gameplay::Instance()->clickedCard == card);
    table.Wait(1);
    table.Click({5, 135});  // the table
    CHECK_FALSE(Gameplay::Instance()->clickedCard);
}
