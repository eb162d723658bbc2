#include <doctest/doctest.h>

#include <filesystem>
#include <fstream>
#include <map>
#include <nlohmann/json.hpp>
#include <sstream>

#include "CardTable.h"

namespace {

const std::filesystem::path SOURCES = SOURCE_FOLDER;

// The first paragraph of the comment above the card's struct, on one line.
std::string CommentOf(const std::filesystem::path& cardFile) {
    std::ifstream file(cardFile);
    std::string comment;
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
        REQUIRE(texts.contains(id));
        CHECK(CommentOf(entry.path()) == texts[id]["ability"].get<std::string>());
        ++cards;
    }
    CHECK(cards == texts.size());
}

TEST_CASE("the printed data of the texts is that of the cards") {
    LoadCardSets();
    std::ifstream file(SOURCES / "data/vacards.530.json");
    for (const auto& text : nlohmann::json::parse(file)) {
        if (!text.contains("name")) continue;
        const std::string id = text["id"];
        CAPTURE(id);
        TemporaryCard card(IdOf(id));
        CHECK(card->CardName == text["name"].get<std::string>());
        if (card->IsLocation() || !text.contains("cost")) continue;  // a location's is the turn it may come in
        CHECK(int(card->CastCost) == std::stoi(text["cost"].get<std::string>()));
    }
}

TEST_CASE("a starter deck is 40 cards that its hero may use") {
    LoadCardSets();
    int decks = 0;
    for (const auto& entry : std::filesystem::directory_iterator(SOURCES / "data/decks")) {
        CAPTURE(entry.path().filename().string());
        std::ifstream file(entry.path());
        std::vector<int> ids;
        for (std::string line; std::getline(file, line);)
            if (!line.starts_with('#')) ids.push_back(std::stoi(line));
        REQUIRE(ids.size() == 40);
        CHECK(OrvantaCard::GetCardInfo(ids[0]).CardType == CardTypeEnum::Hero);
        for (int id : ids) {
            CAPTURE(id);
            CHECK(OrvantaCard::CheckCard(ids[0], id));
        }
        ++decks;
    }
    CHECK(decks == 20);
}
