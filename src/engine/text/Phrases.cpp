#include "engine/text/Phrases.h"

#include <glib.h>

namespace engine {
namespace {

bool IsOneOf(char32_t letter, std::u32string_view letters) { return letters.find(letter) != letters.npos; }

bool IsHiragana(char32_t letter) { return letter >= U'ぁ' && letter <= U'ゟ'; }
bool IsKatakana(char32_t letter) { return letter >= U'ァ' && letter <= U'ー'; }
bool IsKanji(char32_t letter) { return letter >= U'一' && letter <= U'鿿'; }

bool EndsKoreanPhrase(char32_t letter) { return g_unichar_isspace(letter); }

// A Japanese phrase is a word and the hiragana that follow it: endings and particles. A single one between two words
// joins them (引き分け) unless it is a particle, and お and ご belong to the word behind them. A word in katakana ends
// before one in kanji (ターン|行動不能), not before a single sign (ターン中).
bool EndsJapanesePhrase(char32_t letter, const char* rest, int hiragana) {
    if (g_unichar_isspace(letter) || IsOneOf(letter, U"、。！？：…・）")) return true;
    const char32_t next = g_utf8_get_char(rest);
    if (IsKatakana(letter) && IsKanji(next)) return IsKanji(g_utf8_get_char(g_utf8_next_char(rest)));
    if (!hiragana || IsHiragana(next)) return false;
    return hiragana == 1 ? IsOneOf(letter, U"がのをにはへともでやか") : !IsOneOf(letter, U"おご");
}

}  // namespace

std::vector<Phrase> PhrasesOf(const std::string& text, std::string_view language) {
    const bool isJapanese = language.starts_with("ja");
    std::vector<Phrase> phrases;
    if (!isJapanese && !language.starts_with("ko")) return phrases;
    const char* const start = text.c_str();
    size_t begin = 0;
    int hiragana = 0;  // in a row, up to here
    for (size_t at = 0; at < text.size();) {
        const char32_t letter = g_utf8_get_char(start + at);
        at = size_t(g_utf8_next_char(start + at) - start);
        hiragana = IsHiragana(letter) ? hiragana + 1 : 0;
        const bool ends = isJapanese ? EndsJapanesePhrase(letter, start + at, hiragana) : EndsKoreanPhrase(letter);
        if (!ends && at < text.size()) continue;
        phrases.push_back({begin, at});
        begin = at;
    }
    return phrases;
}

bool IsEastAsian(const std::string& text) {
    for (const char* at = text.c_str(); *at; at = g_utf8_next_char(at))
        if (g_unichar_iswide(g_utf8_get_char(at))) return true;
    return false;
}

}  // namespace engine
