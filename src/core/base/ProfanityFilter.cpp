/*
 * Covers listed words with stars. ReplaceAll makes a lower-case copy of the text, lets Boundaries
 * cut that copy into pieces, looks up runs of pieces in the word lists and stars the same places
 * in the shown text. This works because the copy and the shown text have equal lengths, so a place
 * in one is valid in the other.
 */
#include "core/base/ProfanityFilter.h"

#include <unicode/brkiter.h>
#include <unicode/uchar.h>

#include <algorithm>
#include <map>
#include <memory>
#include <nlohmann/json.hpp>
#include <set>
#include <vector>

#include "engine/base/Files.h"
#include "engine/base/Localization.h"
#include "engine/base/Strings.h"

namespace {

using Words = std::set<std::u16string, std::less<>>;

// One unit for each of the text's, so that places stay the same.
std::u16string Lower(std::u16string text) {
    for (char16_t& unit : text) unit = char16_t(u_tolower(unit));
    return text;
}

const std::map<std::string, Words>& Lists() {
    // Parsed on the first call only; the entries are lowered in the same way as the text they are
    // compared with.
    static const auto lists = [] {
        std::map<std::string, Words> result;
        const auto json = nlohmann::json::parse(engine::Files::ReadShipped("profanity.json").value());
        for (const auto& [language, words] : json.items())
            for (const std::string word : words) result[language].insert(Lower(engine::ToUtf16(word)));
        return result;
    }();
    return lists;
}

// Where words begin and end; languages without spaces, too.
std::vector<size_t> Boundaries(const std::u16string& text) {
    UErrorCode error = U_ZERO_ERROR;
    static const std::unique_ptr<icu::BreakIterator> words(
        icu::BreakIterator::createWordInstance(icu::Locale::getRoot(), error));
    std::vector<size_t> places;
    // This constructor refers to the text's own buffer instead of copying it, so text must stay
    // unchanged while the iterator walks over it.
    const icu::UnicodeString source(false, text.data(), int(text.size()));
    words->setText(source);
    // Both ends count as places: three pieces give four places, and an empty text gives only 0,
    // which makes no pair.
    for (int place = words->first(); place != icu::BreakIterator::DONE; place = words->next())
        places.push_back(size_t(place));
    return places;
}

}  // namespace

std::string ProfanityFilter::ReplaceAll(std::string_view text) {
    std::u16string shown = engine::ToUtf16(text);
    const std::u16string lower = Lower(shown);
    const std::vector<size_t> places = Boundaries(lower);
    constexpr size_t LONGEST = 40;
    for (const std::string& language : {std::string("en"), engine::Localization::Language()}) {
        const auto list = Lists().find(language);
        if (list == Lists().end()) continue;
        for (size_t from = 0; from < places.size(); ++from)
            for (size_t to = from + 1; to < places.size() && places[to] - places[from] <= LONGEST; ++to) {
                const size_t start = places[from], length = places[to] - start;
                // The search reads lower, which never gets stars, so entries that overlap an
                // earlier hit are still found.
                if (!list->second.contains(std::u16string_view(lower).substr(start, length))) continue;
                std::replace_if(
                    shown.begin() + std::ptrdiff_t(start), shown.begin() + std::ptrdiff_t(start + length),
                    [](char16_t unit) { return unit != u' '; }, u'*');
            }
    }
    return engine::ToUtf8(shown);
}
