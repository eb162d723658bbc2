#include <doctest/doctest.h>

#include <filesystem>
#include <nlohmann/json.hpp>
#include <set>

#include "Home.h"
#include "engine/base/Files.h"
#include "engine/base/Regex.h"
#include "engine/base/Strings.h"

using engine::Files;
using nlohmann::json;

namespace {

const std::filesystem::path SOURCES = SOURCE_FOLDER;

json ReadJson(const std::filesystem::path& file) { return json::parse(Files::Read(file).value(), nullptr, true, true); }

// What players read of the server's data, by the names of its fields.
void AddTexts(const json& data, const std::string& field, std::set<std::string>& texts) {
    static const std::set<std::string> READ = {"title", "text",     "details", "name",   "objective", "pre",   "post",
                                               "mid",   "prologue", "options", "closes", "tips",      "button"};
    if (data.is_string() && READ.contains(field) && !data.get<std::string>().empty()) texts.insert(data);
    if (data.is_array())
        for (const json& part : data) AddTexts(part, field, texts);
    if (data.is_object())
        for (const auto& [name, part] : data.items()) AddTexts(part, name, texts);
}

// Refusals, with {0}, {1} for the numbers in them, and what tournaments announce.
void AddSayings(const std::string& source, std::set<std::string>& texts) {
    static const engine::Regex saying(
        "(?:Refusal\\{|Announce\\()\\s*(?:fmt::format\\(\\s*)?\"((?:[^\"\\\\]|\\\\.)*)\""),
        place("\\{\\}");
    for (const auto& match : saying.FindAll(source)) {
        int number = 0;
        const std::string text = json::parse('"' + match[1] + '"');
        texts.insert(place.Replace(text, [&](const auto&) { return "{" + std::to_string(number++) + "}"; }));
    }
    texts.erase("Unknown game id ");  // clients know it by its words
}

}  // namespace

TEST_CASE("Whatever the server says is said in every language") {
    std::set<std::string> texts;
    for (const auto& entry : std::filesystem::directory_iterator(SOURCES / "data/server"))
        if (entry.path().extension() == ".json") AddTexts(ReadJson(entry.path()), "", texts);
    for (const auto& entry : std::filesystem::directory_iterator(SOURCES / "src/localserver"))
        if (entry.path().extension() == ".cpp") AddSayings(Files::Read(entry.path()).value(), texts);
    REQUIRE(texts.size() > 350);
    for (const auto& entry : std::filesystem::directory_iterator(SOURCES / "data/localization")) {
        if (entry.path().stem() == "en") continue;
        const json phrases = ReadJson(SOURCES / "data/server/texts" / entry.path().filename());
        for (const std::string& text : texts) CHECK_MESSAGE(phrases.contains(text), entry.path().stem(), ": ", text);
    }
}

TEST_CASE("Players are answered in the language they ask in") {
    Home home;
    Player ann(home, "ann@example.org");
    REQUIRE(ann.ComeNew() == "OK");
    const json german = ReadJson(SOURCES / "data/server/texts/de.json");
    const auto refused = [&](const std::string& language) {
        return ann.Post("sellcard.php", "card=21\nqty=0\nlang=" + language + "\n");
    };
    CHECK(refused("de") == german["Please choose how many."]);
    for (const char* unknown : {"", "en", "xx", "../de", "../../localization/de"})
        CHECK(refused(unknown) == "Please choose how many.");
    CHECK(ann.Post("campaign.php", "lang=de\n").find(german["The Toll Road"]) != std::string::npos);
    CHECK(ann.Post("campaign.php", "lang=en\n").find("The Toll Road") != std::string::npos);
}
