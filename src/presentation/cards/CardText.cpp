/*
 * Keeps the printed card texts in one table and lays a translation over them when they are read.
 * TryGet loads the English entries once and then makes sure that the overlay fits the current
 * language, while Term and TranslatePopup need only the overlay's terms. Since the language is
 * compared at each of these lookups, a switch needs no notification. Entries that the catalogue
 * passes to Load take the place of reading the file.
 */
#include "presentation/cards/CardText.h"

#include <fmt/format.h>

#include <array>
#include <map>
#include <nlohmann/json.hpp>

#include "core/base/BuildConfig.h"
#include "core/base/GamePrefs.h"
#include "core/base/Phrases.h"
#include "engine/base/Files.h"
#include "engine/base/Localization.h"
#include "engine/base/Log.h"
#include "engine/base/Strings.h"

namespace cards {
namespace {

using nlohmann::json;

struct Table {
    // No value means not loaded yet; an empty map means loaded without cards.
    std::optional<std::map<std::string, CardText::Entry>> entries;
    // Matches the empty overlay below, so English reads no translation files.
    std::string loadedLanguage = "en";
    std::map<std::string, CardText::Entry> localized;
    json terms;
};
Table table;

constexpr std::array<std::pair<CardSet, std::string_view>, 6> PREFIXES{{
    {CardSet::Vessarite, "va"},
    {CardSet::Omenreach, "om"},
    {CardSet::Skeinfall, "kn"},
    {CardSet::Tarnholds, "tz"},
    {CardSet::Kindlerise, "ki"},
    {CardSet::Campaign, "cp"},
}};

std::string TextAt(const json& object, const char* key) {
    const auto found = object.find(key);
    return found != object.end() && found->is_string() ? found->get<std::string>() : std::string();
}

json Decode(const std::string& file) {
    const auto text = engine::Files::ReadShipped(file);
    if (!text) return {};
    // Parsing without exceptions: malformed text yields a discarded value, which becomes null
    // here. Callers then see neither an array nor an object and go on without the file.
    json decoded = json::parse(*text, nullptr, false);
    return decoded.is_discarded() ? json() : decoded;
}

void RequireObject(const json& element) {
    if (!element.is_object()) throw std::runtime_error("CardText: an element of the card texts is no object");
}

void LoadFromFile() {
    if (table.entries) return;
    // Set before reading, so a missing or broken file is tried once and not at every lookup.
    table.entries.emplace();
    if (!engine::Files::Find(BuildConfig::cardsJson)) {
        engine::Log::Warning("CardText: {} not found", (engine::Files::DataFolder() / BuildConfig::cardsJson).string());
        return;
    }
    const json array = Decode(std::string(BuildConfig::cardsJson));
    if (array.is_array()) CardText::Load(array);
}

void LoadTranslations(const json& array) {
    for (const json& element : array) {
        RequireObject(element);
        const std::string id = TextAt(element, "id");
        // An element counts only with an id and a type line in text form. An ability or flavor
        // that it leaves out is stored empty, and of two elements with the same id the later one
        // wins.
        if (id.empty() || !element.contains("typeline") || !element["typeline"].is_string()) continue;
        CardText::Entry& entry = table.localized[id];
        entry.typeline = TextAt(element, "typeline");
        entry.ability = TextAt(element, "ability");
        entry.flavor = TextAt(element, "flavor");
    }
}

void LoadLanguage() {
    std::string language = CardText::Language();
    if (language == table.loadedLanguage) return;
    // Remembered before the files are read, so a failure isn't repeated at every lookup in that
    // language.
    table.loadedLanguage = std::move(language);
    table.localized.clear();
    table.terms = {};
    if (table.loadedLanguage == "en") return;

    const std::string cardsJson(BuildConfig::cardsJson);
    // For a table named cards.json and the language "de" this gives "cards.de", hence
    // cards.de.terms.json and cards.de.json.
    const std::string stem = cardsJson.substr(0, cardsJson.rfind('.')) + "." + table.loadedLanguage;
    // The terms first: a broken overlay must not cost them.
    if (json terms = Decode(stem + ".terms.json"); terms.is_object()) table.terms = std::move(terms);
    if (const json overlay = Decode(stem + ".json"); overlay.is_array()) LoadTranslations(overlay);
}

}  // namespace

std::string CardText::Id(CardSet set, int cardNumber, std::string_view scriptClass) {
    // These heroes have to be caught before the prefix: Omenreach 205 would otherwise become
    // "om205" instead of the name of its script class.
    if (set == CardSet::AltHeroes || IsOldAltHero(set, cardNumber)) return std::string(scriptClass);
    const std::string_view prefix = SetPrefix(set);
    // The number is padded to at least three digits: Vessarite 12 is "va012". Sets without a
    // prefix, such as Sleeves, give an empty id.
    return prefix.empty() ? std::string() : fmt::format("{}{:03}", prefix, cardNumber);
}

bool CardText::IsOldAltHero(CardSet set, int cardNumber) {
    return (set == CardSet::Omenreach && cardNumber >= 201 && cardNumber <= 220) ||
           (set == CardSet::Tarnholds && cardNumber >= 301 && cardNumber <= 310);
}

std::string_view CardText::SetPrefix(CardSet set) {
    for (const auto& [known, prefix] : PREFIXES)
        if (known == set) return prefix;
    return {};
}

CardSet CardText::SetFromPrefix(std::string_view prefix) {
    for (const auto& [set, known] : PREFIXES)
        if (known == prefix) return set;
    // The comparison is exact, so "VA" in capitals gives Any as well.
    return CardSet::Any;
}

std::optional<CardText::Entry> CardText::TryGet(const std::string& id) {
    LoadFromFile();
    const auto found = table.entries->find(id);
    // A card that only the translation knows counts as unknown.
    if (found == table.entries->end()) return std::nullopt;
    LoadLanguage();
    // A copy, so the English texts in the table survive a change of language. All three translated
    // texts replace the English ones, empty ones included.
    Entry entry = found->second;
    if (const auto translation = table.localized.find(id); translation != table.localized.end()) {
        entry.ability = translation->second.ability;
        entry.flavor = translation->second.flavor;
        entry.typeline = translation->second.typeline;
        entry.localized = true;
    }
    return entry;
}

std::string CardText::Term(std::string_view key, std::string_view english) {
    LoadLanguage();
    const json* node = &table.terms;
    // Goes one level down for each part: "a.b" reads terms["a"]["b"]. A missing part, or an end
    // that is no text, gives the English words.
    for (const std::string& part : engine::Split(key, ".")) {
        if (!node->is_object() || !node->contains(part)) return std::string(english);
        node = &(*node)[part];
    }
    return node->is_string() ? node->get<std::string>() : std::string(english);
}

std::string CardText::TranslatePopup(std::string_view text) {
    LoadLanguage();
    // Without a translation the terms are null, and find on null returns the end, so the text
    // passes unchanged.
    const auto popups = table.terms.find("popups");
    if (text.empty() || popups == table.terms.end() || !popups->is_object()) return std::string(text);

    constexpr std::string_view TITLE_START = "<color=white>", TITLE_END = "</color>\n";
    const std::size_t end = text.find(TITLE_END);
    // Title and body are looked up separately, and the colour tags are put back around the title.
    // A text without such a title is looked up whole.
    if (!text.starts_with(TITLE_START) || end == std::string_view::npos) return Translated(text, *popups);
    const std::string_view title = text.substr(TITLE_START.size(), end - TITLE_START.size());
    return fmt::format("{}{}{}{}", TITLE_START, Translated(title, *popups), TITLE_END,
                       Translated(text.substr(end + TITLE_END.size()), *popups));
}

void CardText::Load(const json& array) {
    table.entries.emplace();
    for (const json& element : array) {
        RequireObject(element);
        if (!element.contains("id")) continue;
        const auto [place, isNew] = table.entries->try_emplace(element["id"].get<std::string>());
        // The first element with an id wins; later ones with the same id are ignored.
        if (!isNew) continue;
        Entry& entry = place->second;
        entry.name = TextAt(element, "name");
        entry.ability = TextAt(element, "ability");
        entry.flavor = TextAt(element, "flavor");
        entry.artist = TextAt(element, "artist");
        entry.faction = TextAt(element, "faction");
        entry.classes = TextAt(element, "classes");
        entry.type = TextAt(element, "type");
        entry.subtype = TextAt(element, "subtype");
        entry.cost = TextAt(element, "cost");
        const std::string unique = TextAt(element, "unique");
        entry.unique = unique == "Unique";
        entry.restricted = unique == "Restricted";
    }
}

// A fresh table also resets the loaded language to English, which makes the next lookup in another
// language read its files again.
void CardText::Reload() { table = {}; }

std::string CardText::Language() {
    // Returned as it is, neither shortened nor in lower case, and even while card translation is
    // switched off.
    if (!LanguageOverride.empty()) return LanguageOverride;
    const std::string& code = engine::Localization::Language();
    if (!TranslateCards() || code.empty()) return "en";
    // "pt-BR" becomes "pt"; a code without a hyphen is kept whole, since substr stops at the end.
    return engine::ToLower(code.substr(0, code.find('-')));
}

bool CardText::TranslateCards() { return GamePrefs::GetBool("translateCards", true); }

void CardText::SetTranslateCards(bool translate) { GamePrefs::SetBool("translateCards", translate); }

}  // namespace cards
