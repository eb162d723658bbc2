#pragma once
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/text/TextLayout.h"

namespace engine {

struct TextLength {
    enum Unit { Plain, Em, Percent } unit = Plain;
    float value = 0;
    // em: the font size; whole: what percents count of.
    float In(float em, float whole) const {
        return unit == Em ? value * em : unit == Percent ? value * whole / 100 : value;
    }
};

// A stretch of a paragraph that is set alike.
struct TextRun {
    size_t begin = 0, end = 0;  // bytes
    bool bold = false, italic = false;
    std::optional<Color> color;
    std::optional<TextLength> size;   // none: the text's own
    std::optional<TextLength> space;  // the run is a filler of that width, not a character of the text
};

struct TextParagraph {
    std::string text;  // UTF-8
    std::vector<TextRun> runs;
    TextLength indent;
    std::optional<TextAlign> align;
    std::optional<TextLength> lineHeight, breakHeight;  // from baseline to baseline: inside, and to the next paragraph
    bool ended = false;                                 // by a line break
};

// For a text that somebody else wrote, such as a name or a chat line, to be joined into one with tags: it is shown
// letter for letter.
std::string EscapeMarkup(std::string_view text);

// At least one paragraph. Bytes that are no UTF-8 become U+FFFD.
std::vector<TextParagraph> ParseMarkup(std::string_view text, bool tags);

}  // namespace engine
