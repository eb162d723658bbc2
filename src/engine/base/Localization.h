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
    // The languages that players choose from, by their English names and in the order of their lists.
    static const std::vector<std::string>& Names();
    // The current language's place in Names(); -1 when it is none of them.
    static int Index();
    static bool SetLanguageByName(std::string_view name);
    // The code of the language that the desktop is set to, whether or not there are texts in it.
    static std::string DesktopLanguage();
    static bool IsRightToLeft(std::string_view code);

    static Signal<>& Changed();
    // Reads the files again at the next use. For tests, after another data folder was set.
    static void Reload();
};

}  // namespace engine
