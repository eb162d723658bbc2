#include <doctest/doctest.h>
#include <fmt/format.h>

#include <nlohmann/json.hpp>

#include "cardmodel/OrvantaCard.h"
#include "cardmodel/SpecificCard.h"
#include "cardsets/CardSets.h"
#include "engine/base/Files.h"
#include "engine/base/Strings.h"
#include "localserver/Packs.h"
#include "localserver/ServerData.h"
#include "match/DeckText.h"
#include "match/MatchSetup.h"

using nlohmann::json;

namespace {

void CheckSpeech(const std::string& line) {
    CAPTURE(line);
    const size_t colon = line.find(": ");
    REQUIRE(colon != std::string::npos);
    const std::string portrait = engine::Replace(line.substr(0, colon), " ", "");
    CHECK(engine::Files::Find("campaigns/avatars/" + portrait + ".png"));
}

}  // namespace

TEST_CASE("Every mission can be played as it is written") {
    LoadCardSets();
    const json& maps = ServerData("campaign");
    REQUIRE(maps.size() == 2);
    for (const json& map : maps) {
        for (const json& line : map.at("prologue")) CheckSpeech(line);
        REQUIRE(map.at("missions").size() == 10);
        for (const json& mission : map["missions"]) {
            CAPTURE(mission.at("name").get<std::string>());
            for (const char* part : {"pre", "post"})
                for (const json& line : mission.at(part)) CheckSpeech(line);
            const auto mid = engine::Split(mission.at("mid").get<std::string>(), ";");
            REQUIRE(mid.size() == 2);
            for (const std::string& line : mid) CheckSpeech(line);
            REQUIRE(mission.at("levels").size() == 3);
            int gold = 0;
            for (const json& level : mission["levels"]) {
                const auto deck = DeckText::Parse(level.at("deck").get<std::string>());
                REQUIRE(deck.size() >= 30);
                CHECK(MatchSetup::IsHero(deck[0]));
                const auto setup = engine::Split(level.at("setup").get<std::string>(), ";");
                CHECK(engine::ParseInt(setup[0]).value_or(0) > 0);
                for (size_t side = 1; side < setup.size(); ++side)
                    for (const int card : DeckText::ReadIds(setup[side])) CHECK(TemporaryCard(card)->IsAlly());
                const int earned = std::stoi(level.at("reward").get<std::string>());
                CHECK(earned > gold);  // the harder, the more
                gold = earned;
            }
        }
    }
}

TEST_CASE("Boosters hold what their wrappers promise") {
    LoadCardSets();
    for (const int product : {501, 502, 503, 504, 505, 506, 507, 508}) {
        CAPTURE(product);
        for (int i = 0; i < 20; ++i) {
            const auto cards = OpenBooster(product);
            CHECK(cards.size() == (product == 507 ? 10 : product == 508 ? 6 : 15));
            int heroes = 0;
            for (const int card : cards) {
                heroes += MatchSetup::IsHero(card);
                CHECK(TemporaryCard(card)->UsableBy != UsableBy::Nobody);
                if (product == 507) CHECK(OrvantaCard::GetCardInfo(card).CardFlag == CardFlag::Foil);
            }
            CHECK(heroes == (product >= 505 && product <= 507 ? 0 : 1));
        }
    }
    for (const auto& pack : MeltdownPacks({505, 506, 501, 502})) CHECK(MatchSetup::IsHero(pack.back()));
    for (const auto& pack : DraftPacks(6)) CHECK(pack.size() >= 14);
}

TEST_CASE("What is on sale has a picture") {
    for (const json& cosmetic : ServerData("shop").at("cosmetics")) {
        const int card = cosmetic.at("card");
        const std::string name = fmt::format("cards/512/{}{:03}", card < 540000 ? "back" : "playmat", card % 1000);
        CAPTURE(name);
        CHECK(engine::Files::Find(name, {".jpg", ".png"}));
    }
    for (const char* part : {"announcement", "vote"})
        CHECK(engine::Files::Find("cards/image_src/" + ServerData("content").at(part).at("picture").get<std::string>(),
                                  {".jpg"}));
}
