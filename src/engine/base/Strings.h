#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <vector>

// Texts are UTF-8 everywhere. Bytes that are no UTF-8 read as U+FFFD, so nothing here fails on foreign input.
namespace engine {

std::u32string ToCodePoints(std::string_view text);
std::string ToUtf8(std::u32string_view codePoints);
std::string ToUtf8(char32_t codePoint);

std::u16string ToUtf16(std::string_view text);
std::string ToUtf8(std::u16string_view units);

// The number of code points.
std::size_t LengthOf(std::string_view text);

// The same in every locale.
std::string ToLower(std::string_view text);
std::string ToUpper(std::string_view text);
// Ignores case, not accents.
bool EqualsIgnoringCase(std::string_view a, std::string_view b);
bool ContainsIgnoringCase(std::string_view text, std::string_view part);

std::string_view Trim(std::string_view text);
// Pieces between separators, empty ones included; a text without the separator is one piece.
std::vector<std::string> Split(std::string_view text, std::string_view separator);
std::string Replace(std::string_view text, std::string_view what, std::string_view with);

// Numbers in the form that every locale shares: a decimal point, white space around them allowed. None when
// the text is anything else, or the number does not fit.
std::optional<int> ParseInt(std::string_view text);
std::optional<float> ParseFloat(std::string_view text);  // also "1,250.5" and "2e3"

}  // namespace engine
