/*
 * Holds the card sources, the printed card data and the deck texts against each other. The first
 * two tests read the same JSON file: one compares its rules texts with the comments in the
 * sources, the other its printed data with cards created by number. The last two check the starter
 * decks against the deck rules, and the reading and writing of deck texts. Tests that create cards
 * or look them up load the card sets first.
 */
#include <doctest/doctest.h>

#include <filesystem>
#include <fstream>
#include <map>
#include <nlohmann/json.hpp>
#include <sstream>

#include "CardTable.h"
#include "core/base/CoroutineManager.h"
#include "engine/base/Files.h"
#include "engine/base/Log.h"
#include "match/DeckText.h"

namespace {

const std::filesystem::path SOURCES = SOURCE_FOLDER;

// The first paragraph of the comment above the card's struct, on one line.
std::string CommentOf(const std::filesystem::path& cardFile) {
    std::ifstream file(cardFile);
    std::string comment;
    // Lines before the first "// " are skipped while nothing has been collected. After that, any
    // other line ends the paragraph, including a bare "//", which lacks the space. A struct
    // reached without a comment gives an empty text.
    for (std::string line; std::getline(file, line);) {
        if (line.starts_with("// "))
            comment += (comment.empty() ? "" : " ") + line.substr(3);
        else if (!comment.empty() || line.starts_with("struct"))
            break;
    }
    return comment;
}

}  // namespace

TEST_CASE("the rules text above a card is the one that players read") {
    std::ifstream file(SOURCES / "data/vacards.530.json");
    std::map<std::string, nlohmann::json> texts;
    for (const auto& card : nlohmann::json::parse(file)) texts[card["id"]] = card;

    std::size_t cards = 0;
    for (const auto& entry : std::filesystem::recursive_directory_iterator(SOURCES / "src/cardsets")) {
        const std::string id = entry.path().stem().string();
        if (entry.path().extension() != ".cpp") continue;
        CAPTURE(id);
        // Stops the test here, because looking up a missing id below would add an empty entry to
        // the map and spoil the count at the end.
        REQUIRE(texts.contains(id));
        CHECK(CommentOf(entry.path()) == texts[id]["ability"].get<std::string>());
        ++cards;
    }
    // The loop proves that each source file has a text; equal counts prove the other direction,
    // that no text lacks its file.
    CHECK(cards == texts.size());
}

TEST_CASE("the printed data of the texts is that of the cards") {
    LoadCardSets();
    std::ifstream file(SOURCES / "data/vacards.530.json");
    for (const auto& text : nlohmann::json::parse(file)) {
        if (!text.contains("name")) continue;
        const std::string id = text["id"];
        CAPTURE(id);
        // The id becomes a number by its set's prefix: kn011 is 20000 + 11.
        TemporaryCard card(IdOf(id));
        CHECK(card->CardName == text["name"].get<std::string>());
        // An attachment's mark depends on its hosts.
        if (!card->IsAttachment())
            CHECK(text.contains("unique") == (card->Unique || card->IsSupport() || card->IsArtifact()));
        if (card->IsLocation() || !text.contains("cost")) continue;  // a location's is the turn it may come in
        CHECK(int(card->CastCost) == std::stoi(text["cost"].get<std::string>()));
    }
}

TEST_CASE("a starter deck is one that its hero may play") {
    LoadCardSets();
    engine::Files::SetDataFolder(SOURCES / "data");
    for (int hero = 1; hero <= 42; ++hero) {
        CAPTURE(hero);
        const std::vector<int> deck = DeckText::StarterDeck(hero);
        // Heroes 33 to 40 have no starter deck, 21 to 30 have one of 60 cards, and the rest have
        // 40.
        const bool hasNone = hero >= 33 && hero <= 40, isLarge = hero >= 21 && hero <= 30;
        REQUIRE(deck.size() == (hasNone ? 0 : isLarge ? 60 : 40));
        if (deck.empty()) continue;
        CHECK(OrvantaCard::GetCardInfo(deck[0]).CardType == CardTypeEnum::Hero);
        std::map<int, int> copies;
        for (int id : deck) {
            CAPTURE(id);
            CHECK(OrvantaCard::CheckCard(deck[0], id));
            // Counted by normalized number, so that ids which stand for the same card share the
            // limit of four.
            CHECK(++copies[OrvantaCard::GetNormalizedCardNumber(id)] <= 4);
        }
    }
}

TEST_CASE("deck texts: ids, names with counts, and heroes") {
    LoadCardSets();
    engine::Files::SetDataFolder(SOURCES / "data");
    engine::LogCapture log;
    CoroutineManager::RunUntilComplete(CoroutineManager::Start(OrvantaCard::CacheUsableByData()));
    // Parts that are empty or not a number are dropped, and spaces around a number don't matter.
    CHECK(DeckText::Parse(" 25,x,, 26") == std::vector{25, 26});
    // The count may stand before or after the name, and either line ending will do. An unknown
    // name adds nothing, and neither does a count of 16.
    CHECK(DeckText::Parse("2x Boris\r\nAmber Rain x3\nNobody\n\n16x Boris") == std::vector{1, 1, 2, 2, 2});
    CHECK(DeckText::Parse("serenade") == DeckText::StarterDeck(10));
    CHECK(DeckText::Parse("nobody").empty());
    CHECK(DeckText::ReadIds(DeckText::Write({1, 25, 510017})) == std::vector{1, 25, 510017});
}
