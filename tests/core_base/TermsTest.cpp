/*
 * Holds the source code and the translation files against each other. One case collects terms from
 * the sources by pattern and looks them up in the English table; another compares each table with
 * the English one in both directions. The case between them checks how the language is chosen at
 * the start, which involves the environment, the saved settings and the current language, so it
 * restores all three.
 */
#include <doctest/doctest.h>
#include <unistd.h>

#include <fstream>
#include <nlohmann/json.hpp>
#include <set>

#include "core/base/GamePrefs.h"
#include "core/base/Loc.h"
#include "engine/base/Files.h"
#include "engine/base/Localization.h"
#include "engine/base/Regex.h"

using engine::Files;
using engine::Regex;
namespace fs = std::filesystem;

namespace {

// A set ignores order and repetition, so a translation may move {1} before {0} or use a place
// twice.
std::set<std::string> PlacesIn(const std::string& text) {
    static const Regex place("\\{\\d+\\}");
    std::set<std::string> places;
    for (const auto& match : place.FindAll(text)) places.insert(match[0]);
    return places;
}

// An entry is either the text itself or an object that holds it under "text".
std::map<std::string, std::string> ReadTexts(const fs::path& file) {
    std::map<std::string, std::string> texts;
    const auto json = nlohmann::json::parse(Files::Read(file).value());
    for (const auto& [term, entry] : json.items())
        texts[term] = (entry.is_object() ? entry.at("text") : entry).get<std::string>();
    return texts;
}

const fs::path SOURCES = fs::path(SOURCE_FOLDER) / "src", TEXTS = fs::path(SOURCE_FOLDER) / "data/localization";

}  // namespace

TEST_CASE("every term that the code names has an English text") {
    // Terms are given to these, or stand as constants that begin like one of the table's families.
    const Regex direct("(?:Loc::T|Localization::Text)\\(\\s*\"([^\"]+)\"");
    // A constant must go on after its family's name and end in a letter or digit: "LOBBY_TITLE" is
    // taken, but a bare "LOBBY_", to which code may add the rest, is not.
    const Regex constant(
        "\"((?:AUTOHELP|CAMPAIGN|CHOOSE|CLASS|DB|FACTION|FILTER|GAME|GUILDS?|LOADING|LOBBY|MAIL|MERCHANT|"
        "NOTICE|NOTIFY|PACK|"
        "PASSWORD|PROFILE|RARITY|REPLAY|STATUS|TOP)_[A-Z0-9_]*[A-Z0-9])\"");
    const auto texts = ReadTexts(TEXTS / "en.json");
    int found = 0;
    for (const auto& entry : fs::recursive_directory_iterator(SOURCES)) {
        if (entry.path().extension() != ".cpp" && entry.path().extension() != ".h") continue;
        const std::string source = Files::Read(entry.path()).value();
        for (const Regex& pattern : {direct, constant})
            for (const auto& match : pattern.FindAll(source)) {
                ++found;
                const auto text = texts.find(match[1]);
                CHECK_MESSAGE((text != texts.end() && !text->second.empty()), match[1], " in ", entry.path().string());
            }
    }
    CHECK(found > 50);  // the patterns still find what the code looks like
}

TEST_CASE("the desktop's language is the first one, and the player's choice outlives the run") {
    using engine::Localization;
    const fs::path folder = fs::temp_directory_path() / ("language-test-" + std::to_string(getpid()));
    GamePrefs::Unload();
    Files::SetPersistentFolder(folder);
    // Copied into a string, because setenv below may invalidate the pointer that getenv returns.
    const std::string before = std::getenv("LC_ALL") ? std::getenv("LC_ALL") : "";
    // The encoding and the part after @ do not matter, "nb" maps to "no", and a locale without a
    // known language gives English.
    const std::pair<const char*, const char*> locales[] = {
        {"de_DE.UTF-8", "de"}, {"nb_NO", "no"}, {"C.UTF-8", "en"}, {"xx_XX", "en"}, {"pt_BR@euro", "pt"}};
    for (const auto& [locale, code] : locales) {
        // A stored choice would win over the locale, so none may be left from the round before.
        GamePrefs::DeleteAll();
        setenv("LC_ALL", locale, 1);
        Loc::UseChosenLanguage();
        CHECK(Localization::Language() == code);
    }
    for (const std::string& name : Localization::Names()) {
        CHECK_MESSAGE(Localization::SetLanguageByName(name), name);
        CHECK(Localization::Names().at(size_t(Localization::Index())) == name);
    }
    GamePrefs::Unload();
    Localization::SetLanguage("en");
    // LC_ALL still names Portuguese from the last round and the current language is English, so
    // "vi" can come from the stored choice alone.
    GamePrefs::SetString("language", "vi");
    Loc::UseChosenLanguage();
    CHECK(Localization::Language() == "vi");
    Localization::SetLanguage("en");
    before.empty() ? unsetenv("LC_ALL") : setenv("LC_ALL", before.c_str(), 1);
    GamePrefs::Unload();
    Files::SetPersistentFolder({});
    fs::remove_all(folder);
}

TEST_CASE("a translation has every term, with the same places for values as in English") {
    const auto english = ReadTexts(TEXTS / "en.json");
    for (const auto& file : fs::directory_iterator(TEXTS)) {
        const auto translated = ReadTexts(file.path());
        for (const auto& [term, text] : translated) {
            // Ends the case on an unknown term, because at() in the next check would throw for it.
            REQUIRE_MESSAGE(english.contains(term), term, " in ", file.path().string());
            CHECK_MESSAGE(PlacesIn(text) == PlacesIn(english.at(term)), term, " in ", file.path().string());
        }
        // The loop above finds terms that English lacks; this one finds those that the translation
        // lacks.
        for (const auto& [term, text] : english)
            CHECK_MESSAGE(translated.contains(term), file.path().stem(), ": ", term);
    }
}
