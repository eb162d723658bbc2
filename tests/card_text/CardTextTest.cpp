/*
 * Feeds CardText small JSON files and checks what it makes of them: lookup by id, translation,
 * terms, popup texts and broken input. TestData writes the files into a temporary folder, points
 * the engine at it and calls Reload; the texts are then read on the first lookup, not by Reload
 * itself. Since folder, language and loaded texts are shared by the whole process, its destructor
 * sets them back.
 */
#include "presentation/cards/CardText.h"

#include <doctest/doctest.h>

#include <filesystem>
#include <nlohmann/json.hpp>

#include "engine/base/Files.h"
#include "engine/base/Log.h"

using cards::CardText;

namespace {

// A data folder of its own, with the given files, while a test runs.
struct TestData {
    std::filesystem::path folder = std::filesystem::temp_directory_path() / "orvanta_card_text";
    TestData(std::initializer_list<std::pair<const char*, const char*>> files) {
        // The folder name is fixed, so files left by an earlier run have to go first or they would
        // be read along with the new ones.
        std::filesystem::remove_all(folder);
        std::filesystem::create_directories(folder);
        for (const auto& [name, text] : files) engine::Files::Write(folder / name, text);
        engine::Files::SetDataFolder(folder);
        CardText::Reload();
    }
    ~TestData() {
        CardText::LanguageOverride.clear();
        // The engine is turned away from the folder and the loaded texts are dropped before the
        // files go, so later tests do not see these cards.
        engine::Files::SetDataFolder({});
        CardText::Reload();
        std::filesystem::remove_all(folder);
    }
};

// The entries hold the awkward cases: of two with the same id the first one wins, one without an
// id must do no harm, and a cost given as a number reads as empty text.
constexpr const char* CARDS = R"([
    {"id": "va001", "name": "Boris", "ability": "4VA: Strike.", "unique": "Unique", "cost": 3},
    {"id": "va001", "name": "Impostor"},
    {"name": "nobody"},
    {"id": "va002", "name": "Amber", "ability": "3VA: Sharpen.", "unique": "Restricted"}])";

}  // namespace

TEST_CASE("card texts come from the file, translated where the language has them") {
    TestData data{{"vacards.530.json", CARDS},
                  {"vacards.530.de.json", R"([{"id": "va001", "typeline": "Held"}, {"id": "va002"},
                      {"id": "va001", "typeline": "Menschlicher Held", "flavor": "Drei Kriege."}])"},
                  {"vacards.530.de.terms.json", R"({"unique": "Einzigartig", "keywords": {"haste": {"term": "Eile"}},
                      "popups": {"Amber Rain": "Bernsteinregen", "Attack {0} of {1}.": "{1} hat {0} Angriff."}})"}};

    const auto boris = CardText::TryGet("va001");
    REQUIRE(boris);
    CHECK(boris->name == "Boris");
    CHECK(boris->unique);
    CHECK_FALSE(boris->restricted);
    CHECK(boris->cost == "");
    CHECK_FALSE(boris->localized);
    CHECK(CardText::TryGet("va002")->restricted);
    CHECK_FALSE(CardText::TryGet("VA001"));
    CHECK(CardText::Term("unique", "Unique") == "Unique");

    // The new language counts from the next call on, without a Reload.
    CardText::LanguageOverride = "de";
    const auto translated = CardText::TryGet("va001");
    CHECK(translated->localized);
    CHECK(translated->name == "Boris");
    // In a translation the later of two entries with the same id wins, the reverse of the base
    // file. The name falls back to the base text, but the ability stays empty.
    CHECK(translated->typeline == "Menschlicher Held");
    CHECK(translated->flavor == "Drei Kriege.");
    CHECK(translated->ability == "");
    CHECK_FALSE(CardText::TryGet("va002")->localized);
    CHECK(CardText::Term("keywords.haste.term") == "Eile");
    // A path has to end at a text. This one ends at an object and the next runs on past a text, so
    // both give the fallback.
    CHECK(CardText::Term("keywords.haste", "fallback") == "fallback");
    CHECK(CardText::Term("unique.too.deep", "fallback") == "fallback");
    // Text between tags is translated on its own. The second line stays as it is because -2 does
    // not fit the number placeholder.
    CHECK(CardText::TranslatePopup("<color=white>Amber Rain</color>\nAttack -2 of 10.") ==
          "<color=white>Bernsteinregen</color>\nAttack -2 of 10.");
    // Outer spaces are dropped for the match, and the numbers follow their placeholders: {0} is 12
    // and {1} is 3, whatever their order in the translation.
    CHECK(CardText::TranslatePopup(" Attack 12 of 3. ") == "3 hat 12 Angriff.");
    CHECK(CardText::TranslatePopup(" Unknown 7 ") == " Unknown 7 ");
}

TEST_CASE("a missing or broken card text file") {
    {
        // Empty braces call the list constructor with no files. The inner block matters: both
        // TestData objects use the same folder, and a late destructor would delete the files of
        // the second.
        TestData data{};
        engine::LogCapture log;
        CHECK_FALSE(CardText::TryGet("va001"));
        CHECK(log.Contains("vacards.530.json not found"));
    }
    TestData data{{"vacards.530.json", R"([{"id": "va001"}, 7])"}};
    // The bad entry makes the first lookup throw. The next one does not read the file again and
    // finds the card that came before the bad entry.
    CHECK_THROWS(CardText::TryGet("va001"));
    CHECK(CardText::TryGet("va001"));
}

TEST_CASE("ids of the table") {
    struct Case {
        CardSet set;
        int number;
        const char* script;
        const char* id;
    };
    // Within Omenreach, number 12 gives om012 but number 207 gives va007, so the id cannot be
    // built from set and number alone.
    for (const Case& c :
         {Case{CardSet::Vessarite, 7, "va007", "va007"}, Case{CardSet::Omenreach, 12, "om012", "om012"},
          Case{CardSet::Omenreach, 207, "va007", "va007"}, Case{CardSet::Tarnholds, 305, "kn005", "kn005"},
          Case{CardSet::AltHeroes, 3, "va003", "va003"}, Case{CardSet::Sleeves, 3, "", ""}})
        CHECK(CardText::Id(c.set, c.number, c.script) == c.id);
    CHECK(CardText::SetFromPrefix("cp") == CardSet::Campaign);
    CHECK(CardText::SetFromPrefix("xx") == CardSet::Any);
}
