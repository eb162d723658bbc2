/*
 * Looks up texts by term, puts values into their numbered places and picks the language at start.
 * The chosen language lives in the preferences under one key: it is read once per call of
 * UseChosenLanguage and written after later changes.
 */
#include "core/base/Loc.h"

#include <charconv>
#include <stdexcept>

#include "core/base/GamePrefs.h"
#include "engine/base/Localization.h"

std::string Loc::TextOrTerm(std::string_view term) {
    std::string text = engine::Localization::Text(term);
    return text.empty() ? std::string(term) : text;
}

void Loc::UseChosenLanguage() {
    using engine::Localization;
    constexpr std::string_view KEY = "language";
    if (!Localization::SetLanguage(GamePrefs::GetString(KEY, Localization::DesktopLanguage())))
        Localization::SetLanguage("en");
    // Being static, the subscription lasts until the program ends, and another call adds no second
    // one.
    static const engine::Subscription remembering =
        Localization::Changed().Add([KEY] { GamePrefs::SetString(KEY, Localization::Language()); });
}

std::string Loc::Fill(std::string_view text, const std::vector<std::string>& values) {
    std::string result;
    for (std::size_t i = 0; i < text.size(); ++i) {
        const char c = text[i];
        if (c != '{' && c != '}') {
            result += c;
            continue;
        }
        if (i + 1 < text.size() && text[i + 1] == c) {
            result += c;
            ++i;
            continue;
        }
        // A failed from_chars leaves this value alone, so it starts out of range.
        std::size_t place = values.size();
        const char* start = text.data() + i + 1;
        const char* stop = text.data() + text.size();
        const auto [end, error] = std::from_chars(start, stop, place);
        // The test for end == stop must come before *end, which would otherwise read past the
        // text.
        if (c == '}' || error != std::errc() || end == stop || *end != '}' || place >= values.size())
            throw std::invalid_argument("Wrong place for a value in the text: " + std::string(text));
        result += values[place];
        // For "{12}" at 0, end - start is 2, so i becomes 3, the closing brace, which the loop
        // then steps over.
        i += static_cast<std::size_t>(end - start) + 1;
    }
    return result;
}
