#pragma once

#include <string>
#include <string_view>

// Hides bad words in what other players write. It knows those of English and of the player's own language; all
// languages at once would hide ordinary words, such as the German "bitte".
class ProfanityFilter {
public:
    // With a star for each letter of a bad word. Words that only contain one stay as they are.
    static std::string ReplaceAll(std::string_view text);
};
