#pragma once
#include <string>
#include <string_view>
#include <vector>

namespace engine {

// Stretches of a text that stay on one line where there is room for them. Unicode lets a line end between any two
// Japanese or Korean letters; readers of these languages expect it between phrases.
struct Phrase {
    size_t begin, end;  // bytes
};
std::vector<Phrase> PhrasesOf(const std::string& text, std::string_view language);

// Whether it has Chinese, Japanese or Korean letters, which no typeface slants.
bool IsEastAsian(const std::string& text);

}  // namespace engine
