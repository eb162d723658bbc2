/*
 * Sets marked-up text with Pango and works out where its lines and characters stand. Make answers
 * from a cache or builds a layout; the constructor parses the text once and lets an Arranger set
 * it at one font size, or at several until it fits the box. A run of the Arranger makes one Pango
 * layout for each paragraph, stacks their lines and aligns them, filling `lines` and
 * setting->lines in step, so that one index means the same line in both. Characters reads what the
 * last run left.
 */
#include "engine/text/TextLayout.h"

#include <algorithm>
#include <cmath>
#include <limits>
#include <map>

#include "engine/base/Localization.h"
#include "engine/base/Strings.h"
#include "engine/text/Fonts.h"
#include "engine/text/Phrases.h"
#include "engine/text/RecentCache.h"
#include "engine/text/TextSetting.h"

namespace engine {

LayoutPtr MakeLayout(const std::string& families, float size, bool bold, const std::string& language) {
    // One for each language: a change to a context drops the lines of every layout that was made with it.
    static std::map<std::string, PangoContext*> contexts;
    PangoContext*& context = contexts[language];
    if (!context) {
        PangoContext* made = pango_font_map_create_context(pango_cairo_font_map_get_default());
        cairo_font_options_t* options = cairo_font_options_create();
        cairo_font_options_set_antialias(options, CAIRO_ANTIALIAS_GRAY);
        // Without hinting and rounding, the widths of glyphs follow the font size evenly instead
        // of jumping to whole pixels.
        cairo_font_options_set_hint_style(options, CAIRO_HINT_STYLE_NONE);
        cairo_font_options_set_hint_metrics(options, CAIRO_HINT_METRICS_OFF);
        pango_cairo_context_set_font_options(made, options);
        cairo_font_options_destroy(options);
        pango_context_set_round_glyph_positions(made, FALSE);
        pango_context_set_language(made, pango_language_from_string(language.c_str()));
        context = made;
    }
    LayoutPtr layout(pango_layout_new(context));
    PangoFontDescription* font = pango_font_description_new();
    pango_font_description_set_family(font, families.c_str());
    pango_font_description_set_weight(font, bold ? PANGO_WEIGHT_BOLD : PANGO_WEIGHT_NORMAL);
    pango_font_description_set_absolute_size(font, double(size) * PANGO_SCALE);
    pango_layout_set_font_description(layout.get(), font);
    pango_font_description_free(font);
    return layout;
}

namespace {

float Units(int pango) { return float(pango) / PANGO_SCALE; }

// A tag enlarges a text or the distance of its lines at most so many times, so that none hides what follows.
constexpr float MOST_TIMES = 4;

// Percents and em both count of the text's size: at 24, 2em gives 48 and 150% gives 36, while 10em
// stops at 96. A plain number does not shrink with the text, except through that limit.
float SizeOf(const TextRun& run, float base) {
    return run.size ? std::min(run.size->In(base, base), base * MOST_TIMES) : base;
}

// Replaces the layout's whole list of attributes, which lets Set call it a second time without
// phrases.
void Apply(const TextParagraph& paragraph, PangoLayout* layout, float size, const std::string& language,
           bool keepPhrases) {
    PangoAttrList* attributes = pango_attr_list_new();
    const auto add = [&](PangoAttribute* attribute, const TextRun& run) {
        attribute->start_index = guint(run.begin);
        attribute->end_index = guint(run.end);
        pango_attr_list_insert(attributes, attribute);
    };
    pango_attr_list_insert(attributes, pango_attr_language_new(pango_language_from_string(language.c_str())));
    if (keepPhrases)
        for (const Phrase& phrase : PhrasesOf(paragraph.text, language)) {
            PangoAttribute* whole = pango_attr_allow_breaks_new(FALSE);
            whole->start_index = guint(phrase.begin);
            whole->end_index = guint(phrase.end);
            pango_attr_list_insert(attributes, whole);
        }
    const bool isUpright = IsEastAsian(paragraph.text);
    const auto channel = [](float value) { return guint16(std::clamp(value, 0.f, 1.f) * 65535); };
    for (const TextRun& run : paragraph.runs) {
        const float own = SizeOf(run, size);
        if (run.space) {
            // A width without height moves the pen and adds nothing to the height of the line. A
            // negative one moves it back: -0.5em at size 24 gives -12 units.
            const PangoRectangle gap{0, 0, int(run.space->In(own, own) * PANGO_SCALE), 0};
            add(pango_attr_shape_new(&gap, &gap), run);
            continue;
        }
        if (run.bold) add(pango_attr_weight_new(PANGO_WEIGHT_BOLD), run);
        if (run.italic && !isUpright) add(pango_attr_style_new(PANGO_STYLE_ITALIC), run);
        if (run.size) add(pango_attr_size_new_absolute(int(own * PANGO_SCALE)), run);
        if (!run.color) continue;
        add(pango_attr_foreground_new(channel(run.color->r), channel(run.color->g), channel(run.color->b)), run);
        // Pango's renderer takes an alpha of 0 as none set, so a fully clear colour gets 1 of
        // 65535 instead.
        if (run.color->a < 1) add(pango_attr_foreground_alpha_new(std::max<guint16>(1, channel(run.color->a))), run);
    }
    pango_layout_set_attributes(layout, attributes);
    pango_attr_list_unref(attributes);
}

struct LayoutKey {
    std::string text;
    TextStyle style;
    glm::vec2 box;
    bool operator==(const LayoutKey&) const = default;
};
// Only some fields go in. Keys that differ elsewhere, such as in font or alignment, get the same
// hash and are told apart by ==.
struct LayoutKeyHash {
    size_t operator()(const LayoutKey& key) const {
        size_t hash = std::hash<std::string>()(key.text);
        for (float part : {key.style.size, key.box.x, key.box.y, key.style.color.r, key.style.color.a})
            hash = hash * 31 + std::hash<float>()(part);
        return hash;
    }
};

long laidOut = 0;

}  // namespace

// Lays all paragraphs out at one font size and measures them.
struct TextLayout::Arranger {
    // The order of these members matters: each initializer reads the member before it.
    TextLayout& text;
    Setting& setting = *text.setting;
    const TextStyle& style = setting.style;
    std::string families = Fonts::Families(style.font, style.language);

    // Starts afresh each time, so only the last call counts. The lines point into the Pango
    // layouts and are therefore dropped before Set replaces those.
    void Run(float fontSize, bool mayBreakWords) {
        text.lines.clear();
        setting.lines.clear();
        text.chosenSize = fontSize;
        int character = 0;
        for (auto& paragraph : setting.paragraphs) {
            paragraph.firstCharacter = character;
            Set(paragraph, fontSize, mayBreakWords);
            Place(paragraph, fontSize, character);
        }
        Align();
    }

    void Set(Setting::Paragraph& paragraph, float fontSize, bool mayBreakWords) const {
        paragraph.layout = MakeLayout(families, fontSize, style.bold, style.language);
        PangoLayout* layout = paragraph.layout.get();
        if (style.italic && !IsEastAsian(paragraph.text)) {
            PangoFontDescription* font = pango_font_description_copy(pango_layout_get_font_description(layout));
            pango_font_description_set_style(font, PANGO_STYLE_ITALIC);
            pango_layout_set_font_description(layout, font);
            pango_font_description_free(font);
        }
        pango_layout_set_text(layout, paragraph.text.c_str(), int(paragraph.text.size()));
        const bool wraps = style.wrap && setting.box.x > 0;
        Apply(paragraph, layout, fontSize, style.language, wraps);
        if (!wraps) return;
        const float width = setting.box.x - Indent(paragraph, fontSize);
        // Rounded up, so that a line that just fits is not broken. At least 1, since an indent
        // wider than the box gives a negative width, which Pango takes as no wrapping.
        pango_layout_set_width(layout, std::max(1, int(std::ceil(width * PANGO_SCALE))));
        // With PANGO_WRAP_WORD a long word may stick out of the box. Align then reports that the
        // text does not fit, and the search for a size depends on that.
        pango_layout_set_wrap(layout, mayBreakWords ? PANGO_WRAP_WORD_CHAR : PANGO_WRAP_WORD);
        pango_layout_set_justify(layout, AlignOf(paragraph) == TextAlign::Justified);
        int widest = 0;
        pango_layout_get_size(layout, &widest, nullptr);
        // A phrase wider than the line cannot break, so the paragraph is set again with breaks
        // allowed inside phrases, the narrow ones included.
        if (widest > pango_layout_get_width(layout)) Apply(paragraph, layout, fontSize, style.language, false);
    }

    float Indent(const TextParagraph& paragraph, float fontSize) const {
        return std::max(0.f, paragraph.indent.In(fontSize, setting.box.x));
    }
    TextAlign AlignOf(const TextParagraph& paragraph) const { return paragraph.align.value_or(style.align); }

    void Place(const Setting::Paragraph& paragraph, float fontSize, int& character) {
        const int count = pango_layout_get_line_count(paragraph.layout.get());
        for (int i = 0; i < count; ++i) {
            PangoLayoutLine* line = pango_layout_get_line_readonly(paragraph.layout.get(), i);
            PangoRectangle logical;
            pango_layout_line_get_extents(line, nullptr, &logical);
            const float ascent = Units(-logical.y), descent = Units(logical.height + logical.y);
            float baseline = ascent;
            if (!text.lines.empty()) {
                const Line& above = text.lines.back();
                // The first line of a paragraph takes the distance that the one before asked for.
                // There is one before, as a paragraph gives at least one line and `lines` would
                // otherwise be empty.
                const auto& height = i ? paragraph.lineHeight : (&paragraph - 1)->breakHeight;
                // With 6 below the baseline above, 18 over this one and a spacing of 1.2, natural
                // is 28.8. A line-height of 150% makes that 43.2.
                const float natural = (above.bottom - above.baseline + ascent) * style.lineSpacing;
                baseline =
                    above.baseline + (height ? std::min(height->In(fontSize, natural), natural * MOST_TIMES) : natural);
            }
            const int first = character;
            character += CharactersIn(paragraph, size_t(line->start_index), size_t(line->start_index + line->length));
            // The break counts as a character of the line it ends: "ab" and a break span 0 to 2,
            // and an empty line after them gets first 3 and last 2.
            if (i + 1 == count && paragraph.ended) ++character;
            text.lines.push_back({first, character - 1, baseline - ascent, baseline, baseline + descent,
                                  Indent(paragraph, fontSize), Units(logical.width)});
            setting.lines.push_back({&paragraph, line, 0, baseline});
        }
    }

    static int CharactersIn(const TextParagraph& paragraph, size_t begin, size_t end) {
        int count = 0;
        // Bytes of the form 10xxxxxx continue a character and are not counted. A filler is a code
        // point of the string but no character of the text, so it is taken off again below.
        for (size_t i = begin; i < end; ++i) count += (paragraph.text[i] & 0xC0) != 0x80;
        for (const TextRun& run : paragraph.runs) count -= run.space && run.begin >= begin && run.begin < end;
        return count;
    }

    void Align() {
        float right = 0, bottom = 0;
        for (const Line& line : text.lines) {
            right = std::max(right, line.left + line.width);
            bottom = std::max(bottom, line.bottom);
        }
        text.size = {right, bottom};
        const glm::vec2 box = setting.box;
        constexpr float slack = 0.01f;
        text.fits = (box.x <= 0 || right <= box.x + slack) && (box.y <= 0 || bottom <= box.y + slack);

        const float whole = box.x > 0 ? box.x : right;
        // Negative when the text is too high: Middle then overflows above and below alike, Bottom
        // only above.
        const float spare = box.y > 0 ? box.y - bottom : 0;
        const float down = style.vertical == VerticalAlign::Top      ? 0
                           : style.vertical == VerticalAlign::Bottom ? spare
                                                                     : spare / 2;
        for (size_t i = 0; i < text.lines.size(); ++i) {
            Line& line = text.lines[i];
            auto& placed = setting.lines[i];
            const float room = whole - line.left - line.width;
            TextAlign align = AlignOf(*placed.paragraph);
            // What runs from right to left starts at the right, and is indented there.
            if (pango_layout_line_get_resolved_direction(placed.line) == PANGO_DIRECTION_RTL) {
                // The indent is already taken off room. With whole 300, indent 20 and width 180,
                // room is 100: aligned to the right, the line goes from 100 to 280 and the indent
                // lies behind it.
                line.left = 0;
                if (align == TextAlign::Left || align == TextAlign::Justified)
                    align = TextAlign::Right;
                else if (align == TextAlign::Right)
                    align = TextAlign::Left;
            }
            if (align == TextAlign::Center) line.left += room / 2;
            if (align == TextAlign::Right) line.left += room;
            if (placed.paragraph != setting.paragraphs.data()) line.left += style.laterParagraphs;
            line.top += down;
            line.baseline += down;
            line.bottom += down;
            placed.x = line.left;
            placed.baseline = line.baseline;
        }
    }
};

TextLayout::TextLayout(std::string_view source, const TextStyle& style, glm::vec2 box) : setting(new Setting) {
    setting->style = style;
    setting->box = box;
    for (TextParagraph& paragraph : ParseMarkup(source, style.tags))
        setting->paragraphs.push_back({std::move(paragraph), nullptr, 0});
    Arranger arranger{*this};
    const float largest = std::max(style.size, 0.1f);
    if (style.minSize <= 0 || style.minSize >= largest) {
        arranger.Run(largest, true);
        return;
    }

    // Sizes are tried without breaking words, which would make any text fit.
    arranger.Run(largest, false);
    if (fits) return;
    float fitting = style.minSize, over = largest;
    // Rounding moves the middle by at most 0.125 and the gap is wider than 0.25, so it falls
    // between the two sizes and the loop ends. From 12 and 24 it tries 18, then 15 or 21.
    while (over - fitting > 0.25f) {
        const float middle = std::round((fitting + over) * 2) / 4;  // quarters: each size is one more font to keep
        arranger.Run(middle, false);
        (fits ? fitting : over) = middle;
    }
    // The last size tried may have been too large, and minSize may not have been tried at all.
    arranger.Run(fitting, false);
    if (!fits) arranger.Run(fitting, true);
}

TextLayout::~TextLayout() = default;
long TextLayout::Made() { return laidOut; }

std::shared_ptr<const TextLayout> TextLayout::Make(std::string_view text, const TextStyle& style, glm::vec2 box) {
    // Each layout weighs 1, so each half holds at most 1000. One that drops out lives on while a
    // caller still holds it.
    static RecentCache<LayoutKey, std::shared_ptr<const TextLayout>, LayoutKeyHash> recent(2000);
    LayoutKey key{std::string(text), style, box};
    // Settled before the look-up, so that after a change of the current language the layouts of
    // the former one are not found.
    if (style.language.empty()) key.style.language = Localization::Language();
    if (auto* found = recent.Find(key)) return *found;
    ++laidOut;
    return recent.Add(key, std::shared_ptr<const TextLayout>(new TextLayout(key.text, key.style, box)));
}

// Leaves the same characters that Place counted, in the same order, so that Line::first and last
// are indexes into this vector.
const std::vector<TextLayout::Character>& TextLayout::Characters() const {
    if (!characters.empty()) return characters;
    const float capHeight = Fonts::Metrics(setting->style.font, setting->style.bold).capHeight;
    struct Ink {
        float top, bottom;  // from the baseline
        bool any;
    };
    const Setting::Paragraph* measured = nullptr;
    std::map<int, Ink> inks;  // by the first byte of what is drawn as one
    for (size_t i = 0; i < lines.size(); ++i) {
        const auto& placed = setting->lines[i];
        const auto& paragraph = *placed.paragraph;
        if (&paragraph != measured) {
            measured = &paragraph;
            inks.clear();
            PangoLayoutIter* walk = pango_layout_get_iter(paragraph.layout.get());
            do {
                PangoRectangle ink;
                pango_layout_iter_get_cluster_extents(walk, &ink, nullptr);
                // Pango measures ink from the top of its own layout. Taking off the baseline there
                // makes it fit wherever Place and Align have put the line.
                const int baseline = pango_layout_iter_get_baseline(walk);
                inks[pango_layout_iter_get_index(walk)] = {
                    Units(ink.y - baseline), Units(ink.y + ink.height - baseline), ink.width > 0 && ink.height > 0};
            } while (pango_layout_iter_next_cluster(walk));
            pango_layout_iter_free(walk);
        }
        const char* const text = paragraph.text.c_str();
        const int end = placed.line->start_index + placed.line->length;
        // The search starts at the first run for each line. As the runs cover the whole text, it
        // stops at the one that holds the byte and does not pass the end.
        auto run = paragraph.runs.begin();
        for (int at = placed.line->start_index; at < end; at = int(g_utf8_next_char(text + at) - text)) {
            while (run->end <= size_t(at)) ++run;
            if (run->space) continue;
            // In text from right to left the leading edge is the right one, hence min and max
            // below.
            int from = 0, to = 0;
            pango_layout_line_index_to_x(placed.line, at, FALSE, &from);
            pango_layout_line_index_to_x(placed.line, at, TRUE, &to);
            // The cluster that starts at or before this byte: with clusters at 0, 3 and 6, byte 4
            // takes the ink of 3. Letters joined in a ligature thus share one ink.
            const auto next = inks.upper_bound(at);
            const Ink ink = next == inks.begin() ? Ink{0, 0, false} : std::prev(next)->second;
            characters.push_back({g_utf8_get_char(text + at), ink.any, placed.x + Units(std::min(from, to)),
                                  placed.x + Units(std::max(from, to)), placed.baseline + ink.top,
                                  placed.baseline + ink.bottom, placed.baseline,
                                  placed.baseline - capHeight * SizeOf(*run, chosenSize)});
        }
        const bool lastOfParagraph = i + 1 == lines.size() || setting->lines[i + 1].paragraph != &paragraph;
        if (!paragraph.ended || !lastOfParagraph) continue;
        const float x = lines[i].left + lines[i].width;
        // Stands for the break that Place counted; without it the indexes of later lines would be
        // off by one.
        characters.push_back({U'\n', false, x, x, placed.baseline, placed.baseline, placed.baseline, placed.baseline});
    }
    return characters;
}

}  // namespace engine
