/*
 * Looks up texts by term in the current language and falls back to English. Each language is one
 * shipped JSON file, read at its first lookup and kept until Reload. SetLanguage switches the
 * current code and tells the listeners; choosing by name goes through a fixed table and ends there
 * too.
 */
#include "engine/base/Localization.h"

#include <algorithm>
#include <array>
#include <cstdlib>
#include <map>
#include <nlohmann/json.hpp>

#include "engine/base/Files.h"
#include "engine/base/Log.h"
#include "engine/base/Strings.h"

namespace engine {
namespace {

constexpr std::string_view FOLDER = "localization/", ENDING = ".json", ENGLISH = "en";

struct Choice {
    std::string_view name, code;
};
constexpr std::array<Choice, 19> CHOICE = {{
    {"Chinese", "zh"}, {"Czech", "cs"},     {"Dutch", "nl"},      {"English", "en"},    {"Filipino", "fil"},
    {"French", "fr"},  {"German", "de"},    {"Indonesian", "id"}, {"Italian", "it"},    {"Japanese", "ja"},
    {"Korean", "ko"},  {"Norwegian", "no"}, {"Polish", "pl"},     {"Portuguese", "pt"}, {"Russian", "ru"},
    {"Spanish", "es"}, {"Swedish", "sv"},   {"Thai", "th"},       {"Vietnamese", "vi"},
}};

using Terms = std::map<std::string, std::string, std::less<>>;

std::map<std::string, Terms, std::less<>> languages;  // those read so far
std::string current(ENGLISH);

// Logs a failure instead of throwing and returns the terms read up to then, perhaps none. Lookup
// stores even an empty result, so the error is not logged for every text.
Terms ReadTerms(std::string_view code) {
    Terms terms;
    const std::string path = std::string(FOLDER).append(code).append(ENDING);
    const auto bytes = Files::ReadShipped(path);
    if (!bytes) {
        Log::Error("There are no texts for the language {}: {} is missing", code, path);
        return terms;
    }
    try {
        const auto entries = nlohmann::json::parse(*bytes);
        for (const auto& [term, entry] : entries.items())
            terms[term] = (entry.is_object() ? entry.at("text") : entry).get<std::string>();
    } catch (const nlohmann::json::exception& error) {
        Log::Error("Cannot read the texts of {}: {}", path, error.what());
    }
    return terms;
}

const std::string* Lookup(std::string_view code, std::string_view term) {
    auto language = languages.find(code);
    if (language == languages.end()) language = languages.emplace(code, ReadTerms(code)).first;
    const auto found = language->second.find(term);
    // An empty text counts as missing, so that Text takes the English one. The pointer leads into
    // the map and holds only until Reload.
    return found == language->second.end() || found->second.empty() ? nullptr : &found->second;
}

}  // namespace

std::string Localization::Text(std::string_view term) {
    if (const std::string* text = Lookup(current, term)) {
        static constexpr std::string_view RIGHT_TO_LEFT_MARK = "\u200F";
        if (!IsRightToLeft(current)) return *text;
        // Each line needs its own mark, as text direction is worked out anew after a line break:
        // "a\nb" gets one before a and one before b. English fallbacks get none.
        return std::string(RIGHT_TO_LEFT_MARK) + Replace(*text, "\n", std::string("\n").append(RIGHT_TO_LEFT_MARK));
    }
    const std::string* text = Lookup(ENGLISH, term);
    return text ? *text : std::string();
}

const std::string& Localization::Language() { return current; }

bool Localization::SetLanguage(std::string_view code) {
    const std::string wanted = ToLower(code);
    if (wanted == current) return true;
    // Checked before the switch, so a failure leaves the language as it was. A code outside the
    // table is accepted when its file exists.
    if (!Files::Find(std::string(FOLDER).append(wanted).append(ENDING))) return false;
    current = wanted;
    // Changed returns the signal and the second pair of brackets sends it. The language is set
    // already, so listeners that ask for texts get the new ones.
    Changed()();
    return true;
}

const std::vector<std::string>& Localization::Names() {
    static const std::vector<std::string> names = [] {
        std::vector<std::string> result;
        // Keeps the order of the table, so Index fits this list.
        for (const auto& language : CHOICE) result.emplace_back(language.name);
        return result;
    }();
    return names;
}

int Localization::Index() {
    const auto found = std::ranges::find(CHOICE, current, &Choice::code);
    // -1 for a language that was set by its code but is not in the table.
    return found == CHOICE.end() ? -1 : int(found - CHOICE.begin());
}

bool Localization::SetLanguageByName(std::string_view name) {
    const auto found = std::ranges::find(CHOICE, name, &Choice::name);
    return found != CHOICE.end() && SetLanguage(found->code);
}

std::string Localization::DesktopLanguage() {
    // In the order in which they count; the first one that is set decides.
    for (const char* variable : {"LC_ALL", "LC_MESSAGES", "LANG"}) {
        const char* value = std::getenv(variable);
        if (!value || !*value) continue;
        const std::string_view locale(value);  // such as "pt_BR.UTF-8"
        // Cuts off country, encoding and variant: "pt_BR.UTF-8" gives "pt". A locale without them
        // stays whole.
        const std::string code = ToLower(locale.substr(0, locale.find_first_of("_.@")));
        // These locales name no language, so English is returned and the remaining variables are
        // not asked.
        if (code == "c" || code == "posix") break;
        // The table has one Norwegian, so both written forms lead to it; "tl" becomes "fil" in the
        // same way. Other codes are returned even without a file, which SetLanguage then refuses.
        if (code == "nb" || code == "nn") return "no";
        return code == "tl" ? "fil" : code;
    }
    return std::string(ENGLISH);
}

bool Localization::IsRightToLeft(std::string_view code) {
    static constexpr std::array<std::string_view, 4> CODES = {"ar", "fa", "he", "ur"};
    // Only the part before a hyphen counts: "ar-EG" is looked up as "ar".
    return std::ranges::find(CODES, code.substr(0, code.find('-'))) != CODES.end();
}

Signal<>& Localization::Changed() {
    // Made at the first call, so it exists even for who connects while other globals are still
    // being set up.
    static Signal<> changed;
    return changed;
}

// The next lookup reads the file again. No signal is sent, so texts on display stay until somebody
// asks anew.
void Localization::Reload() { languages.clear(); }

}  // namespace engine
