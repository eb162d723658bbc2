#include <doctest/doctest.h>

#include "../server/FakeServer.h"
#include "Builder.h"
#include "server/Shop.h"

namespace {

std::vector<int> Boris() { return DeckText::StarterDeck(1); }

// The deck builder of a player whose server says what the test wants.
struct OnlineBuilder : FakeServer {
    explicit OnlineBuilder(const std::vector<int>& library) {
        Resize(480, 270);
        RegisterGameLayers();
        GameManager::session.loggedOn = true;
        GameManager::player.library = library;
        GameManager::decks = {};
        GameManager::decks.playerDeck = Boris();
        GameManager::shop = {};
        Load("DeckBuilderV2");
        Wait(1);
    }
    DeckBuilderScreen& Screen() { return Get<DeckBuilderScreen>("Interface"); }
    // The dialog's text, once it is there.
    std::string Told() {
        return Until([&] { return Screen().Dialog->IsOpen(); }) ? Screen().Dialog->Body->text : "(nothing)";
    }
    void Answer(const char* choice) {
        Wait(0.4);
        Click(std::string("Dialog/Panel/Choices/") + choice);
    }
};

}  // namespace

TEST_CASE("An answered save concerns the deck that was sent, not what became of it") {
    OnlineBuilder builder(Builder::CoreSet(4));
    builder.scripts["update_deck.php"] = [](const std::string& request) {
        return "OK\n1\nRed\n" + FakeServer::Field(request, "deck") + "\n40";
    };
    DeckBuilderScreen& screen = builder.Screen();
    const auto save = [&] {
        screen.Model.MarkUnsaved();
        screen.SaveSlots->SlotChosen(1, {}, 0);
    };
    save();
    CHECK(builder.Told() == "Your deck has been saved.");
    CHECK_FALSE(screen.Model.IsDirty());
    CHECK(screen.CurrentSlot == 1);
    CHECK(GameManager::player.playerShadowVessarite == 40);

    builder.Answer("First");
    save();
    screen.Model.RemoveCopy(Boris().back());
    builder.Told();
    CHECK(screen.Model.IsDirty());

    builder.Answer("First");
    screen.Model.MarkSaved();
    save();
    screen.Model.MarkSaved();
    screen.HeroPicker->NewDeckChosen(2);
    builder.Told();
    CHECK(screen.CurrentSlot == 0);
    CHECK(screen.Model.IsDirty());
}

TEST_CASE("A deck code of any kind is read, or refused with a sentence") {
    OnlineBuilder builder(Builder::CoreSet(4));
    std::string answer;
    builder.scripts["import_deck.php"] = [&](const std::string&) { return answer; };
    const auto import = [&](const std::string& said) {
        answer = said;
        builder.Screen().Model.MarkSaved();
        builder.Screen().HeroPicker->ImportTapped();
        builder.Wait(0.2);
        builder.Type("ABC-123");
        builder.Answer("First");
    };
    std::string endless = "OK\ndeck=1";
    while (endless.size() < 1'000'000) endless += ",21";
    for (const std::string& said : {std::string("There is no deck with this code."), std::string("OK\ndeck=\n"),
                                    std::string("OK\ndeck=21,1,22\n"), std::string("OK\ndeck=99999999999,x,-5,9999\n"),
                                    endless + "\n", std::string("OK")}) {
        CAPTURE(said.substr(0, 40));
        import(said);
        CHECK(builder.Told().size() > 1);
        CHECK(builder.Screen().Model.ToDeckList()[0] == 1);
        builder.Answer("First");
    }
    import("OK\ndeck=2, 41,9999,42\nx");
    REQUIRE(builder.Until([&] { return builder.Screen().Model.Hero() == 2; }));
    CHECK(builder.Screen().Model.Count() == 3);
    CHECK(builder.Screen().Model.IsDirty());
}

TEST_CASE("Missing cards are bought where the merchant has them, and the deck stays unsaved") {
    OnlineBuilder builder({1, 21});
    builder.scripts["buycard.php"] = [](const std::string&) { return "OK"; };
    GameManager::shop.merchantPrice = {{22, 10}};
    GameManager::shop.merchantInventory = {{22, 50}};
    GameManager::player.playerMoney = 100;
    DeckBuilderScreen& screen = builder.Screen();
    screen.HeroPicker->DeckChosen(1, {.Slot = 0, .Name = "", .Cards = {1, 21, 1022, 1022, 23}});
    const std::string offer = builder.Told();
    CHECK(offer.find("2x ") != offer.npos);
    CHECK(offer.find("Together: 40 gold") != offer.npos);
    CHECK(offer.find("The merchant does not sell these") != offer.npos);
    builder.Answer("First");
    REQUIRE(builder.Until([&] { return screen.Model.Count() == 4; }));
    CHECK(screen.Model.Quantity(1022) == 2);
    CHECK(screen.Model.IsDirty());
    CHECK(GameManager::player.playerMoney == 60);
}
