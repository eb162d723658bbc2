/*
 * Compares the translated card texts and terms with the English ones by what must survive a
 * translation: costs, numbers, bold marks and the names of cards. The English cards are prepared
 * once, then the files in the localization folder tell which languages to check. For each
 * language, CheckCards and CheckTerms pass pairs of texts to Difference, which returns a
 * description of the first problem, or an empty string. Problems are reported without stopping, so
 * one run lists them for a whole language. The last test case checks Difference itself with
 * made-up sentences.
 */
#include <doctest/doctest.h>
#include <fmt/format.h>

#include <algorithm>
#include <filesystem>
#include <fstream>
#include <iterator>
#include <map>
#include <nlohmann/json.hpp>
#include <set>

#include "engine/base/Regex.h"
#include "engine/base/Strings.h"
#include "presentation/cards/CardFormatter.h"

using engine::Regex;
using nlohmann::json;

namespace {

const std::filesystem::path SOURCES = SOURCE_FOLDER;

// A file that is missing or is no valid JSON makes the parser throw, which ends the running test
// case as failed.
json Read(const std::filesystem::path& file) { return json::parse(std::ifstream(SOURCES / file)); }

bool Has(std::string_view text, std::string_view part) { return text.find(part) != text.npos; }

std::vector<std::string> All(const Regex& pattern, std::string_view text) {
    std::vector<std::string> found;
    for (const Regex::Match& match : pattern.FindAll(text)) found.push_back(match[0]);
    return found;
}

// A cost is a number at the start or after white space, with an optional VA or D, up to its colon,
// such as "3VA:".
const Regex COST(R"((?<=\s|^)[0-9]+(?:VA|D)?:)");

// Those that are no costs, with their signs, sorted.
std::vector<std::string> NumbersOf(std::string_view text) {
    // A sign counts only if no letter or digit stands before it: "+2" keeps its sign, while "1-2"
    // gives 1 and 2. Costs are cut out first, as they are compared on their own.
    static const Regex number(R"((?:(?<![0-9A-Za-z])[+-])?(?:\{[0-9]+\}|[0-9]+))");
    std::vector<std::string> numbers = All(number, COST.Replace(text, ""));
    // The set_difference calls in Difference need sorted input.
    std::ranges::sort(numbers);
    return numbers;
}

// A language may count in words where English has digits ("2 cards"), or the other way round ("twice", "fifth").
bool MayBeWord(const std::string& number, std::string_view english) {
    // The sign is shut out, so "+2 attack" must keep its digit, while the 2 of "2 cards" may
    // become a word.
    static const Regex counts(
        R"((?<![+-])\b([12]) (?:turns?|times|cards?|resources?|allies|items|enemies|enemy|friendly|target|topmost|bottom|of|Kyberians|Wild)\b)");
    return std::ranges::any_of(counts.FindAll(english), [&](const Regex::Match& match) { return match[1] == number; });
}
bool IsWord(const std::string& number, std::string_view english) {
    static const std::map<std::string, Regex> words{
        {"1", Regex(R"(\b(an?|one|once|another|first)\b)", Regex::IgnoreCase)},
        {"2", Regex(R"(\b(two|twice|both|doubled?|second)\b)", Regex::IgnoreCase)},
        {"3", Regex(R"(\b(three|third)\b)", Regex::IgnoreCase)},
        {"4", Regex(R"(\b(four|fourth)\b)", Regex::IgnoreCase)},
        {"5", Regex(R"(\b(five|fifth)\b)", Regex::IgnoreCase)},
        {"6", Regex(R"(\b(six|sixth)\b)", Regex::IgnoreCase)},
        {"7", Regex(R"(\b(seven|seventh)\b)", Regex::IgnoreCase)}};
    // The keys have no signs, so a surplus "+2" is never excused by a "twice".
    const auto word = words.find(number);
    return word != words.end() && word->second.IsMatch(english);
}

// What a translation says otherwise than the English text, whose keywords are bold; nothing when it is sound.
std::string Difference(const std::string& english, const std::string& text) {
    if (english.empty() != text.empty()) return text.empty() ? "is empty" : "should be empty";
    // Compared in the order of the text, unlike the numbers: abilities that swap places are a
    // difference.
    if (const auto costs = All(COST, text), wanted = All(COST, english); costs != wanted)
        return fmt::format("costs {} instead of {}", fmt::join(costs, " "), fmt::join(wanted, " "));

    const auto expected = NumbersOf(english), found = NumbersOf(text);
    // Repeated numbers count one by one. With 2 and +2 in English and 2, 2 and +2 in the
    // translation, one 2 is surplus.
    std::vector<std::string> missing, surplus;
    std::ranges::set_difference(expected, found, std::back_inserter(missing));
    std::ranges::set_difference(found, expected, std::back_inserter(surplus));
    const auto isAllowed = [&](const auto& numbers, auto& rule) {
        return std::ranges::all_of(numbers, [&](const std::string& number) { return rule(number, english); });
    };
    // Digits may only be added or only be dropped. If both happen, a number was changed: "1 card"
    // for "2 cards" misses a 2 and has a surplus 1, which fails even where the English text has an
    // "an".
    if (missing.empty() ? !isAllowed(surplus, IsWord) : !surplus.empty() || !isAllowed(missing, MayBeWord))
        return fmt::format("numbers {} instead of {}", fmt::join(found, " "), fmt::join(expected, " "));

    static const Regex bold("<b>[^<>]+</b>"), tag("[<>]");
    // Only the count is compared, since the keywords themselves are translated.
    const size_t marks = bold.FindAll(text).size(), wanted = bold.FindAll(english).size();
    if (marks != wanted) return fmt::format("{} bold marks instead of {}", marks, wanted);
    // With the proper pairs removed, any bracket left over belongs to a broken or foreign tag.
    return tag.IsMatch(bold.Replace(text, "")) ? "a tag other than <b>...</b>" : "";
}

// As the card's face prints it, but with the costs.
std::string WithBoldKeywords(const json& card) {
    constexpr std::string_view MARK = "\x01";
    // The colons are hidden from FormatEffect and put back afterwards, which keeps the costs in
    // the text. The mark must not occur in an ability, or it would turn into a colon.
    const std::string ability = engine::Replace(card["ability"].get<std::string>(), ":", MARK);
    return engine::Replace(cards::CardFormatter::FormatEffect(ability, card.value("name", "")), MARK, ":");
}

struct EnglishCard {
    std::string ability;
    std::vector<std::string> names;  // of cards, in the ability
};

std::map<std::string, EnglishCard> EnglishCards() {
    const json array = Read("data/vacards.530.json");
    std::map<std::string, EnglishCard> cards;
    for (const json& card : array) {
        EnglishCard& english = cards[card["id"]];
        english.ability = WithBoldKeywords(card);
        // Compares each card with all the others and itself. Empty names are skipped because an
        // empty string is found in any text.
        for (const json& other : array)
            if (const std::string name = other.value("name", ""); !name.empty() && Has(english.ability, name))
                english.names.push_back(name);
    }
    return cards;
}

void CheckCards(const std::string& language, const std::map<std::string, EnglishCard>& cards) {
    std::set<std::string> translated;
    for (const json& card : Read("data/vacards.530." + language + ".json")) {
        const std::string id = card["id"];
        const auto complain = [&](const std::string& what) { FAIL_CHECK(language, " ", id, ": ", what); };
        const auto english = cards.find(id);
        // The id is inserted only if it is known, and a failed insertion means that it was there
        // before.
        if (english == cards.end() || !translated.insert(id).second) {
            complain("no such card, or twice");
            continue;
        }
        const std::string ability = card.value("ability", "");
        if (const std::string problem = Difference(english->second.ability, ability); !problem.empty())
            complain(problem);
        // Names of cards stay English in a translation, so they are searched for as they are.
        for (const std::string& name : english->second.names)
            if (!Has(ability, name)) complain("lacks the card's name " + name);
        for (const char* key : {"typeline", "flavor"})
            if (const std::string text = card.value(key, ""); text.empty() || Has(text, "<"))
                complain(std::string(key) + " is empty or has a tag");
    }
    // The loop above sees only what the translation has; this one finds the cards that it lacks.
    for (const auto& [id, english] : cards)
        if (!translated.contains(id)) FAIL_CHECK(language, " ", id, ": missing");
}

void CheckTerms(const std::string& language, const json& english) {
    // Flattening turns nested terms into one level with paths as keys, so that both sides can be
    // compared key by key. The English terms must come in flattened too.
    const json terms = Read("data/vacards.530." + language + ".terms.json").flatten();
    for (const auto& [key, text] : terms.items())
        if (!english.contains(key)) FAIL_CHECK(language, " ", key, ": no such term");
    for (const auto& [key, text] : english.items()) {
        const std::string problem = terms.contains(key) ? Difference(text, terms[key]) : "missing";
        if (!problem.empty()) FAIL_CHECK(language, " ", key, ": ", problem);
    }
}

}  // namespace

TEST_CASE("translated card texts have all cards and terms, with the costs, numbers and marks of the English ones") {
    const auto cards = EnglishCards();
    const json terms = Read("tests/card_sets/terms.json").flatten();
    for (const auto& file : std::filesystem::directory_iterator(SOURCES / "data/localization")) {
        const std::string language = file.path().stem();
        // A new file in that folder is enough to make its language subject to the checks, so its
        // cards and terms files must exist as well.
        if (language == "en") continue;
        CheckCards(language, cards);
        CheckTerms(language, terms);
    }
}

TEST_CASE("what a translated rule may say otherwise") {
    const std::string english = "Draw 2 cards. An ally has <b>haste</b> and +2 attack. 3VA: Attack twice.";
    // The first pair names the type, which the plain braces after it can't do. The first two texts
    // pass in opposite ways: "2-mal" adds a digit for "twice", and "zwei" drops the one of "2
    // cards". In the last, the full-width stop is no white space, so "3VA:" is not seen as a cost
    // and the list of costs is empty.
    for (const auto& [text, problem] : {
             std::pair{"Zieh 2 Karten. Ein Verbündeter hat <b>Eile</b> und +2 Angriff. 3VA: Greif 2-mal an.", ""},
             {"Zieh zwei Karten. Ein Verbündeter hat <b>Eile</b> und +2 Angriff. 3VA: Greif zweimal an.", ""},
             {"Zieh 2 Karten. Ein Verbündeter hat <b>Eile</b> und +3 Angriff. 3VA: Greif zweimal an.",
              "numbers +3 2 instead of +2 2"},
             {"Zieh 1 Karte. Ein Verbündeter hat <b>Eile</b> und +2 Angriff. 3VA: Greif zweimal an.",
              "numbers +2 1 instead of +2 2"},
             {"Zieh 2 Karten. Ein Verbündeter hat Eile und +2 Angriff. 3VA: Greif zweimal an.",
              "0 bold marks instead of 1"},
             {"Zieh 2 Karten。Ein Verbündeter hat <b>Eile</b> und +2 Angriff。3VA: Greif zweimal an.",
              "costs  instead of 3VA:"},
         })
        CHECK(Difference(english, text) == problem);
}
