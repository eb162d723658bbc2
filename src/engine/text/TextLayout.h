#pragma once
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "engine/render/Texture.h"

namespace engine {

enum class TextAlign { Left, Center, Right, Justified };
enum class VerticalAlign { Top, Middle, Bottom };
inline std::vector<std::string_view> NamesOf(TextAlign) { return {"left", "center", "right", "justified"}; }
inline std::vector<std::string_view> NamesOf(VerticalAlign) { return {"top", "middle", "bottom"}; }

// How a text is set. Sizes are in the units of the caller (canvas units, card pixels).
struct TextStyle {
    std::string font = "body";  // a name of data/styles.json's fonts, or a family installed on the system
    float size = 24;
    float minSize = 0;  // above 0: the text shrinks from `size` down to this until it fits its box
    Color color;
    bool bold = false, italic = false;
    bool wrap = true;
    TextAlign align = TextAlign::Left;
    VerticalAlign vertical = VerticalAlign::Top;
    float lineSpacing = 1;
    float outline = 0;
    Color outlineColor{0, 0, 0, 1};
    float shadow = 0;
    std::string language;       // empty: the current one; decides between shapes that share a character
    bool tags = true;           // false: shown letter for letter, as chat and names must be
    float laterParagraphs = 0;  // moves everything after the first paragraph to the right
    bool operator==(const TextStyle&) const = default;
};

// A text that is laid out: its geometry at once, its pixels on demand. Tags: b, i, color, size, indent, space,
// line-height, align, each ended by its closing tag or the text's end; an unknown or broken tag stays as it is
// written. Lengths count in units, "em" or, for indentation, "%" of the box.
// Positions are from the box's top left, y down, in the caller's units. Characters are code points of the
// text without its tags, line breaks included.
class TextLayout {
public:
    struct Line {
        int first, last;  // characters, the line break included; last < first: an empty last line
        float top, baseline, bottom, left, width;
    };
    struct Character {
        char32_t code;
        bool visible;
        float left, right, top, bottom;  // left: where the pen stands before it; top, bottom: of its ink
        float baseline, capLine;         // capLine: the height of capital letters in its font
    };

    // A box side of 0 is unlimited.
    // Recent layouts are shared, so asking again for the same costs a look-up.
    static std::shared_ptr<const TextLayout> Make(std::string_view text, const TextStyle& style,
                                                  glm::vec2 box = {0, 0});

    glm::vec2 Size() const { return size; }
    float ChosenSize() const { return chosenSize; }  // the font size after fitting
    bool Fits() const { return fits; }
    const std::vector<Line>& Lines() const { return lines; }
    const std::vector<Character>& Characters() const;  // computed when first asked for

    // The pixels at `scale` device pixels a unit; `origin` is where the box's top left lies in the picture.
    struct Picture {
        Bitmap bitmap;
        glm::vec2 origin;
    };
    Picture Render(float scale) const;

    static long Made();  // since the program's start

    ~TextLayout();

private:
    TextLayout(std::string_view text, const TextStyle& style, glm::vec2 box);
    struct Setting;
    struct Arranger;
    std::unique_ptr<Setting> setting;
    glm::vec2 size{0};
    float chosenSize = 0;
    bool fits = true;
    std::vector<Line> lines;
    mutable std::vector<Character> characters;
};

}  // namespace engine
