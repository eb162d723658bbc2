/*
 * Converts texts between encodings, compares them without regard to case, and cuts, replaces and
 * parses them. Work on characters goes through ICU's UTF-16 strings, where one code point may take
 * two units. Trim, Split and Replace search bytes directly, which suits UTF-8 because no
 * character's bytes occur inside another's.
 */
#include "engine/base/Strings.h"

#include <unicode/locid.h>
#include <unicode/uchar.h>
#include <unicode/unistr.h>

#include <charconv>

namespace engine {
namespace {

icu::UnicodeString FromUtf8(std::string_view text) {
    return icu::UnicodeString::fromUTF8(icu::StringPiece(text.data(), static_cast<int>(text.size())));
}

std::string Bytes(const icu::UnicodeString& text) {
    std::string bytes;
    text.toUTF8String(bytes);
    return bytes;
}

template <typename Number>
std::optional<Number> Parse(std::string_view text) {
    // from_chars skips no white space and takes no plus sign, so both are removed first. "+-5"
    // keeps its plus and therefore fails.
    text = Trim(text);
    if (text.size() > 1 && text[0] == '+' && text[1] != '-') text.remove_prefix(1);
    Number number{};
    const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), number);
    // The whole text must be used up: "12a" stops at the a and gives nothing.
    if (error != std::errc() || end != text.data() + text.size()) return std::nullopt;
    return number;
}

}  // namespace

std::u32string ToCodePoints(std::string_view text) {
    const auto units = FromUtf8(text);
    std::u32string codePoints;
    // Each code point comes from at least one byte, so the byte count is always room enough.
    codePoints.reserve(text.size());
    // char32At reads a surrogate pair as one code point, and moveIndex32 then steps over both
    // units.
    for (int i = 0; i < units.length(); i = units.moveIndex32(i, 1))
        codePoints.push_back(static_cast<char32_t>(units.char32At(i)));
    return codePoints;
}

std::string ToUtf8(std::u32string_view codePoints) {
    icu::UnicodeString units;
    // Lone surrogates and values above U+10FFFF are not valid in UTF-8, so they become U+FFFD.
    for (const char32_t c : codePoints)
        units.append(static_cast<UChar32>(c > 0x10FFFF || (c >= 0xD800 && c < 0xE000) ? 0xFFFD : c));
    return Bytes(units);
}

std::string ToUtf8(char32_t codePoint) { return ToUtf8(std::u32string_view(&codePoint, 1)); }

std::u16string ToUtf16(std::string_view text) {
    const auto units = FromUtf8(text);
    return {units.getBuffer(), static_cast<std::size_t>(units.length())};
}

std::string ToUtf8(std::u16string_view units) {
    return Bytes(icu::UnicodeString(units.data(), static_cast<int>(units.size())));
}

std::size_t LengthOf(std::string_view text) { return static_cast<std::size_t>(FromUtf8(text).countChar32()); }

std::string ToLower(std::string_view text) { return Bytes(FromUtf8(text).toLower(icu::Locale::getRoot())); }
std::string ToUpper(std::string_view text) { return Bytes(FromUtf8(text).toUpper(icu::Locale::getRoot())); }

bool EqualsIgnoringCase(std::string_view a, std::string_view b) {
    // Folding goes further than lower-casing: "ß" equals "ss".
    return FromUtf8(a).caseCompare(FromUtf8(b), U_FOLD_CASE_DEFAULT) == 0;
}

bool ContainsIgnoringCase(std::string_view text, std::string_view part) {
    // ICU's indexOf does not find an empty part, so that case is added by hand.
    return FromUtf8(text).foldCase().indexOf(FromUtf8(part).foldCase()) >= 0 || part.empty();
}

// The result points into the given text and must not outlive it.
std::string_view Trim(std::string_view text) {
    constexpr std::string_view SPACES = " \t\r\n\f\v";
    const auto first = text.find_first_not_of(SPACES);
    if (first == std::string_view::npos) return {};
    return text.substr(first, text.find_last_not_of(SPACES) - first + 1);
}

std::vector<std::string> Split(std::string_view text, std::string_view separator) {
    std::vector<std::string> pieces;
    std::size_t start = 0;
    // An empty separator would be found at the same place for ever; the text then stays one piece.
    if (!separator.empty())
        for (std::size_t end; (end = text.find(separator, start)) != std::string_view::npos;
             start = end + separator.size())
            pieces.emplace_back(text.substr(start, end - start));
    pieces.emplace_back(text.substr(start));
    return pieces;
}

std::string Replace(std::string_view text, std::string_view what, std::string_view with) {
    if (what.empty()) return std::string(text);
    std::string result;
    std::size_t start = 0;
    // The search goes on after the replaced part and never reads the new text, so replacing "a"
    // with "aa" ends.
    for (std::size_t found; (found = text.find(what, start)) != std::string_view::npos; start = found + what.size())
        result.append(text, start, found - start).append(with);
    return result.append(text, start);
}

std::optional<int> ParseInt(std::string_view text) { return Parse<int>(text); }
// Commas are dropped wherever they stand: "1,250.5" is 1250.5, but "1,5" is 15.
std::optional<float> ParseFloat(std::string_view text) { return Parse<float>(Replace(text, ",", "")); }

}  // namespace engine
