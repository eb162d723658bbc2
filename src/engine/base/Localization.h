#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "engine/base/Signal.h"

namespace engine {

// The texts of every term in every language, read from data/localization/LANGUAGE.json: a map from term to
// its text, or to {"text": ..., "hint": ...} where translators need one.
class Localization {
public:
    // The term's text in the current language, else in English, else nothing. Texts of languages written from
    // right to left carry the mark that makes each of their lines run that way.
    static std::string Text(std::string_view term);

    // A language's code as its file is named: "en", "de", "pt-br". English until it is set.
    static const std::string& Language();
    // False, and no change, when there is no file for the language.
    static bool SetLanguage(std::string_view code);
    static std::vector<std::string> Languages();
    static bool IsRightToLeft(std::string_view code);

    static Signal<>& Changed();
    // Reads the files again at the next use. For tests, after another data folder was set.
    static void Reload();
};

}  // namespace engine
