#pragma once
#include <pango/pangocairo.h>

#include <memory>

#include "engine/text/Markup.h"
#include "engine/text/TextLayout.h"

namespace engine {

struct Unref {
    void operator()(void* object) const { g_object_unref(object); }
};
using LayoutPtr = std::unique_ptr<PangoLayout, Unref>;

// An empty layout whose geometry is the same at every scale. size: units an em.
LayoutPtr MakeLayout(const std::string& families, float size, bool bold, const std::string& language);

// The inside of a TextLayout: one Pango layout a paragraph, as indentation counts for a whole one, and the place of
// each line. Belongs to text/ alone.
struct TextLayout::Setting {
    struct Paragraph : TextParagraph {
        LayoutPtr layout;
        int firstCharacter = 0;
    };
    struct PlacedLine {
        const Paragraph* paragraph;
        PangoLayoutLine* line;  // owned by the paragraph's layout
        float x, baseline;
    };
    TextStyle style;
    glm::vec2 box;
    std::vector<Paragraph> paragraphs;
    std::vector<PlacedLine> lines;
};

}  // namespace engine
