#include <doctest/doctest.h>

#include "Builder.h"
#include "engine/App.h"
#include "engine/scenes/Scenes.h"
#include "matchscreen/EndGame.h"
#include "matchscreen/Gameplay.h"
#include "matchscreen/MatchHud.h"
#include "session/TestGame.h"

using engine::Key;
using engine::Scenes;

namespace {

std::vector<int> Boris() { return DeckText::StarterDeck(1); }
constexpr const char* TILE = "Collection/Grid/Viewport/Content/Tile(Clone)";

// One that the player can fill up.
std::vector<int> Beginning(size_t cards) {
    std::vector<int> deck = Boris();
    deck.resize(cards);
    return deck;
}

}  // namespace

TEST_CASE("Cards go into the deck and out of it by tap and by drag") {
    Builder builder(Builder::CoreSet(4), Beginning(1));
    DeckBuilderModel& deck = builder.Model();
    REQUIRE(deck.Count() == 1);
    CHECK(builder.TextOf("Counts/Campaign/Text") == "Campaign: 29 more");

    builder.Drag(TILE, "Deck/List");
    CHECK(deck.Count() == 2);
    builder.Frame();
    CHECK(builder.TextOf("Tile(Clone)/Deck Count") == "x1");
    builder.Click("Row(Clone)/Plus");
    CHECK(deck.Count() == 3);
    builder.Wait(0.4);
    builder.Drag(builder.CenterOf("Row(Clone)/Name"), builder.CenterOf("Collection"));
    builder.Wait(0.4);
    builder.Click("Row(Clone)/Minus");
    builder.Frame();
    CHECK(deck.Count() == 1);

    builder.Click(TILE);
    builder.Wait(0.4);
    for (int copy = 0; copy < 5; ++copy) builder.Click("Card Detail/Panel/Buttons/Add");
    builder.Frame();
    CHECK(deck.Count() == 5);
    CHECK(builder.TextOf("Card Detail/Panel/Reason") == "A deck holds at most 4 copies of a card.");

    // Upwards it scrolls.
    builder.Key(Key::Escape);
    builder.Wait(0.4);
    const glm::vec2 from = builder.CenterOf(TILE);
    builder.Drag(from, from - glm::vec2(0, 90));
    CHECK(deck.Count() == 5);
    CHECK(builder.Screen().grid->scroll->Offset().y > 50);
}

TEST_CASE("The collection follows the search a moment after the last key") {
    Builder builder(Builder::CoreSet(1), Boris());
    const auto tab = [&] { return builder.TextOf("Tabs/Neutral"); };
    const std::string all = tab();
    builder.Click("Filters/Search");
    builder.Type("wi");
    builder.Wait(0.2);
    builder.Type("sp ");
    builder.Wait(0.2);
    CHECK(tab() == all);
    builder.Wait(0.1);
    CHECK(tab() != all);
    CHECK(builder.Screen().filters.search == "wisp");
    builder.Click("Filters/More");
    builder.Wait(0.4);
    builder.Click("Filter Sheet/Panel/Buttons/Reset");
    builder.Frame();
    CHECK(tab() == all);
}

TEST_CASE("No press loses an unsaved deck without a question") {
    Builder builder(Builder::CoreSet(4), Boris());
    GameManager::decks.savedDecks = {DeckText::Write(Boris())};
    DeckBuilderScreen& screen = builder.Screen();
    const SavedDeck saved = SavedDecks::ForHero(1).at(0);
    bool hasLeft = false;
    const std::pair<const char*, std::function<void()>> ways[] = {
        {"the way back", [&] { builder.Click("Filters/Back"); }},
        {"the header", [&] { HeaderMenu::Instance().Leave([&] { hasLeft = true; }); }},
        {"a double click on the window's close button",
         [] {
             engine::App::Get().CloseWindow();
             engine::App::Get().CloseWindow();
         }},
        {"a saved deck", [&] { screen.heroPicker->deckChosen(1, saved); }},
        {"a new deck", [&] { screen.heroPicker->newDeckChosen(2); }},
        {"a starter deck", [&] { screen.heroPicker->starterDeckChosen(2); }}};
    builder.Click("Row(Clone)/Minus");
    const auto deck = builder.Model().ToDeckList();
    for (const auto& [way, go] : ways) {
        CAPTURE(way);
        builder.Wait(0.4);
        go();
        builder.Frame();
        REQUIRE(builder.Asks());
        builder.Key(Key::Escape);
        builder.Frame();
        CHECK_FALSE(builder.Asks());
        CHECK(builder.Model().ToDeckList() == deck);
    }
    CHECK(GameManager::scenes.nextSceneName.empty());
    CHECK(engine::App::Get().IsRunning());
    HeaderMenu::Instance().Leave([&] { hasLeft = true; });
    builder.Wait(0.4);
    builder.Answer("First");
    CHECK(hasLeft);
    engine::App::Get().CloseWindow();  // pressed again, and nothing else done: he means it
    CHECK_FALSE(engine::App::Get().IsRunning());
}

TEST_CASE("Escape closes sheets one by one; the menu comes after the last") {
    Builder builder(Builder::CoreSet(1), Boris());
    builder.Click("Hero/Change");
    builder.Wait(0.4);
    builder.Click("Buttons/Appearance");
    builder.Wait(0.4);
    for (const char* sheet : {"Appearance/Panel", "Hero Picker/Panel"}) {
        CHECK(builder.IsShown(sheet));
        builder.Key(Key::Escape);
        builder.Wait(0.4);
        CHECK_FALSE(builder.IsShown(sheet));
        CHECK(HeaderMenu::Instance().CanDrawOtherGUI());
    }
    builder.Key(Key::Escape);
    builder.Wait(0.4);
    CHECK_FALSE(HeaderMenu::Instance().CanDrawOtherGUI());
}

TEST_CASE("A deck is tried out and comes back as it was") {
    Builder builder(Builder::CoreSet(4), Boris());
    const std::vector<int> active = GameManager::decks.playerDeck;
    builder.Click("Row(Clone)/Minus");
    builder.Model().Rename("Tried");
    const auto deck = builder.Model().ToDeckList();
    builder.Wait(0.4);
    builder.Click("Buttons/Deck/Test");
    builder.Wait(3);
    REQUIRE(Scenes::ActiveName() == "Gameplay");
    REQUIRE(TestGame::IsActive());
    CHECK(GameModel::Deck(OwnerSideEnum::Player).Count() + GameModel::Hand(OwnerSideEnum::Player).Count() ==
          int(deck.size()) - 1);
    CHECK(GameManager::decks.playerDeck == active);

    Gameplay::Instance()->hud->endPanel->Show("defeat");
    builder.Wait(1);
    CHECK(builder.TextOf("End/Panel/Body/Figures/No Rewards") == "Test games bring no rewards.");
    builder.Click("End/Panel/Buttons/Play Again");
    builder.Wait(3);
    REQUIRE(TestGame::IsActive());
    Gameplay::Instance()->hud->endPanel->Show("victory");
    builder.Wait(1);
    builder.Click("End/Panel/Buttons/Quit");
    builder.Wait(3);
    REQUIRE(Scenes::ActiveName() == "DeckBuilderV2");
    CHECK(builder.Model().ToDeckList() == deck);
    CHECK(builder.Model().deckName == "Tried");
    CHECK(builder.Model().IsDirty());
    CHECK_FALSE(TestGame::TakeReturn());
}
