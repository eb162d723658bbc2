#pragma once

#include <fmt/format.h>

#include <string>
#include <string_view>
#include <vector>

// Localized texts by term, with values in the places {0}, {1} and so on.
class Loc {
public:
    // The term's text in the current language; the term itself when it has none. Without values the text
    // stays as it is, braces included.
    template <typename... Args>
    static std::string T(std::string_view term, const Args&... args) {
        std::string text = TextOrTerm(term);
        if constexpr (sizeof...(Args) > 0) return Format(text, args...);
        return text;
    }

    // "{{" and "}}" stand for braces. Throws std::invalid_argument when a place has no value.
    template <typename... Args>
    static std::string Format(std::string_view text, const Args&... args) {
        return Fill(text, {fmt::format("{}", args)...});
    }

    // The language that the player chose, else the desktop's, else English; every later choice is remembered. At start.
    static void UseChosenLanguage();

private:
    static std::string TextOrTerm(std::string_view term);
    static std::string Fill(std::string_view text, const std::vector<std::string>& values);
};
