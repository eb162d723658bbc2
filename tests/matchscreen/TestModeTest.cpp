/*
 * Tries the mode in which the author of a card gets it at once, together with the panel that
 * brings further cards into play. Start takes the names first, then the match screen is loaded and
 * shows their effect; after that the panel is used with clicks and typing, and the model is
 * compared. At the end come the conditions under which the mode refuses or is off.
 */
#include "matchscreen/TestMode.h"

#include <doctest/doctest.h>

#include "Table.h"
#include "session/Session.h"

using Side = OwnerSideEnum;

static CardList Called(std::string_view name, const CardList& among) {
    CardList found;
    for (const Card card : among)
        if (card->CardName == name) found.Add(card);
    return found;
}

TEST_CASE("Who writes a card has it at hand in the first action phase, and brings others into the match") {
    Table table;
    TestMode::Start({"va041", "Gravebone", "Portal"});  // Deathbone, a hero, and what he may cast
    // Table has already loaded this screen once, so it is loaded again for the match to begin with
    // the names given to Start.
    table.Load("Gameplay");
    REQUIRE(table.UntilPlayersTurn(GameState::action));
    CHECK(GameModel::GetHero(Side::Player)->CardName == "Gravebone");
    // Held by reference, so the later counts see the hand as it is then.
    const CardList& hand = GameModel::Hand(Side::Player);
    for (const char* name : {"Deathbone", "Portal"}) {
        REQUIRE(Called(name, hand).Count() > 0);
        CHECK(GameModel::Data().HighlightedCards.Contains(Called(name, hand)[0]));  // it can be paid
    }
    CHECK(CardObject::Of(GameModel::Hand(Side::Enemy)[0])->GetTransform().Up().y > 0.9f);  // open

    table.Click("Panel/Card");
    table.Type("gwen");
    CHECK(table.TextOf("Panel/Found") == "No such card");  // both sides have their heroes
    table.Click("Panel/Found");
    table.Click("Panel/Card");
    table.Type("dark flay");  // in place of the other name
    // Part of a name in lower case is enough to find the card.
    CHECK(table.TextOf("Panel/Found") == "Dark Flayer");
    // The hand may already hold copies by chance, so the draw is measured as a difference.
    const int before = Called("Dark Flayer", hand).Count();
    table.Click("Panel/Draw");
    REQUIRE(table.UntilPlayersTurn(GameState::action));
    CHECK(Called("Dark Flayer", hand).Count() == before + 1);
    table.Click("Panel/Cast");
    REQUIRE(table.UntilPlayersTurn(GameState::action));
    CHECK(Called("Dark Flayer", GameModel::Allies(Side::Enemy)).Count() == 1);
    table.Click("Panel/Only");
    // When the number of matching cards equals the size of the pile, nothing else is left in it.
    for (const CardList& cards : {GameModel::Hand(Side::Enemy), GameModel::Deck(Side::Enemy)})
        CHECK(Called("Dark Flayer", cards).Count() == cards.Count());

    CHECK_THROWS_AS(TestMode::Start({"nobody's card"}), std::invalid_argument);
    GameManager::match.mid = 7;
    CHECK_FALSE(TestMode::IsOn());  // against another player
    // Set back first, so that the login alone is what turns the mode off in the next check.
    GameManager::match.mid = 0;
    GameManager::session.loggedOn = true;
    CHECK_FALSE(TestMode::IsOn());  // where something could be earned
    TestMode::Stop();
}
