#pragma once
#include <string>
#include <string_view>

namespace engine {

// Measures of a font as fractions of its size.
struct FontMetrics {
    float capHeight, ascent, descent;
    float LineHeight() const { return ascent + descent; }
};

// Fonts go by their role ("body", "title", "digits", ...): the table "fonts" of data/styles.json names the families
// that each role tries in turn. Scripts that none of them has are shown with serifs when the last name ends in "Serif".
class Fonts {
public:
    // The families for a role, or for a family installed on the system, with those of the language's own script.
    static std::string Families(std::string_view font, std::string_view language);
    static FontMetrics Metrics(std::string_view font, bool bold = false);
};

}  // namespace engine
