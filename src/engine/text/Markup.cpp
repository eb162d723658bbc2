/*
 * Turns a text with tags into paragraphs, each split into runs of bytes that are set alike.
 * ParseMarkup decodes the text and hands it to a Parser, which goes through it once: a tag at the
 * current place changes the list of open tags, and other characters are appended under the tags
 * open at that moment. What concerns letters ends up in the runs; indent, alignment and line
 * height go to the paragraph itself, read at its first character or at its end. A tag that can't
 * be read stays in the text as written.
 */
#include "engine/text/Markup.h"

#include <algorithm>
#include <array>

#include "engine/base/Strings.h"

namespace engine {
namespace {

enum class Tag { Bold, Italic, Color, Size, Indent, Space, LineHeight, Align };

struct Open {
    Tag tag;
    Color color{};
    TextLength length{};
    TextAlign align{};
};

// Behind a "<" that opens no tag. A word joiner: nothing is seen where such a text is shown without tags.
constexpr char32_t ESCAPE = U'\u2060';

constexpr std::pair<std::string_view, Tag> TAGS[] = {{"b", Tag::Bold},
                                                     {"i", Tag::Italic},
                                                     {"color", Tag::Color},
                                                     {"size", Tag::Size},
                                                     {"indent", Tag::Indent},
                                                     {"space", Tag::Space},
                                                     {"line-height", Tag::LineHeight},
                                                     {"align", Tag::Align}};

constexpr std::pair<std::string_view, unsigned> COLORS[] = {
    {"black", 0x000000},  {"white", 0xffffff},  {"red", 0xff0000},     {"green", 0x008000}, {"blue", 0x0000ff},
    {"yellow", 0xffff00}, {"orange", 0xffa500}, {"purple", 0x800080},  {"grey", 0x808080},  {"gray", 0x808080},
    {"lime", 0x00ff00},   {"cyan", 0x00ffff},   {"magenta", 0xff00ff}, {"brown", 0xa52a2a}, {"silver", 0xc0c0c0}};

constexpr std::pair<std::string_view, TextAlign> ALIGNS[] = {{"left", TextAlign::Left},
                                                             {"center", TextAlign::Center},
                                                             {"right", TextAlign::Right},
                                                             {"justified", TextAlign::Justified}};

// The comparison is exact. Markup in capitals still matches because TakeTag lowers a tag before it
// is looked up, so the keys of these tables must be lower case.
template <class T, size_t N>
std::optional<T> Named(const std::pair<std::string_view, T> (&table)[N], std::string_view name) {
    for (auto& [key, value] : table)
        if (key == name) return value;
    return {};
}

std::optional<Color> ParseColor(std::string_view value) {
    if (!value.starts_with('#')) {
        const auto named = Named(COLORS, value);
        return named ? std::optional(Hex(*named)) : std::nullopt;
    }
    value.remove_prefix(1);
    const bool isShort = value.size() == 3 || value.size() == 4;
    if (!isShort && value.size() != 6 && value.size() != 8) return {};
    std::array<float, 4> channels{1, 1, 1, 1};
    for (size_t i = 0; i < value.size(); ++i) {
        const auto digit = std::string_view("0123456789abcdef").find(value[i]);
        if (digit == std::string_view::npos) return {};
        // A short digit counts as if doubled: 8 gives 8/15, the same as 88 hex, 136/255. A long
        // pair adds up from its two digits: 80 hex gives 128/255 + 0.
        if (isShort)
            channels[i] = float(digit) / 15;
        else
            channels[i / 2] = i % 2 ? channels[i / 2] + float(digit) / 255 : float(digit * 16) / 255;
    }
    return Color{channels[0], channels[1], channels[2], channels[3]};
}

std::optional<TextLength> ParseLength(std::string_view value) {
    TextLength length;
    if (value.ends_with("px"))
        value.remove_suffix(2);
    else if (value.ends_with("em"))
        value.remove_suffix(2), length.unit = TextLength::Em;
    else if (value.ends_with("%"))
        value.remove_suffix(1), length.unit = TextLength::Percent;
    const auto number = ParseFloat(value);
    if (!number || std::abs(*number) > 10000) return {};
    length.value = *number;
    return length;
}

// What stands between < and >; none when it is no tag of ours.
std::optional<Open> ParseTag(std::string_view inside) {
    const size_t equals = inside.find('=');
    const auto tag = Named(TAGS, inside.substr(0, equals));
    if (!tag) return {};
    const bool plain = *tag == Tag::Bold || *tag == Tag::Italic;
    // b and i take no value and the others need one, so "b=1" and "color" are both refused.
    if (plain != (equals == std::string_view::npos)) return {};
    if (plain) return Open{*tag};
    std::string_view value = inside.substr(equals + 1);
    if (value.size() > 1 && value.front() == '"' && value.back() == '"') value = value.substr(1, value.size() - 2);
    Open open{*tag};
    if (*tag == Tag::Color) {
        const auto color = ParseColor(value);
        if (!color) return {};
        open.color = *color;
    } else if (*tag == Tag::Align) {
        const auto align = Named(ALIGNS, value);
        if (!align) return {};
        open.align = *align;
    } else {
        const auto length = ParseLength(value);
        if (!length || (*tag == Tag::Size && length->value <= 0)) return {};
        open.length = *length;
    }
    return open;
}

// The runs of a paragraph follow one another without a gap from byte 0 to the end of its text;
// TextLayout::Characters relies on that.
class Parser {
public:
    std::vector<TextParagraph> paragraphs{1};

    void Run(std::u32string_view text, bool tags) {
        for (size_t i = 0; i < text.size(); ++i) {
            if (text[i] == '<' && tags) {
                // EscapeMarkup puts the joiner there. The "<" is kept and the joiner skipped: the
                // i++ here and the loop's own step pass both.
                if (i + 1 < text.size() && text[i + 1] == ESCAPE) {
                    Append(text[i++], {});
                    continue;
                }
                if (const size_t length = TakeTag(text.substr(i))) {
                    i += length - 1;
                    continue;
                }
            }
            // Of "\r\n" only the "\n" breaks, so the pair ends one paragraph and not two.
            if (text[i] == '\r' && i + 1 < text.size() && text[i + 1] == '\n') continue;
            if (text[i] == '\n' || text[i] == '\r')
                Break();
            else
                Append(text[i] ? text[i] : U'\uFFFD', {});
        }
        Finish();
    }

private:
    const Open* Last(Tag tag) const {
        const auto found = std::find_if(open.rbegin(), open.rend(), [&](const Open& o) { return o.tag == tag; });
        return found == open.rend() ? nullptr : &*found;
    }

    // How many characters the tag at the text's start takes; 0 when there is none.
    size_t TakeTag(std::u32string_view text) {
        // Both brackets count. A "<" without a ">" among its first 40 characters is plain text,
        // which also keeps the search short.
        constexpr size_t longest = 40;
        const size_t end = text.substr(0, longest).find('>');
        if (end == text.npos) return 0;
        const std::string inside = ToLower(ToUtf8(text.substr(1, end - 1)));
        if (inside.starts_with('/')) {
            const auto tag = Named(TAGS, std::string_view(inside).substr(1));
            const Open* closed = tag ? Last(*tag) : nullptr;
            if (!closed) return 0;
            // The innermost tag of that name goes, wherever it stands in the list, so tags may
            // overlap: closing b before a later i leaves the i open.
            open.erase(open.begin() + (closed - open.data()));
            changed = true;
            return end + 1;
        }
        const auto tag = ParseTag(inside);
        if (!tag) return 0;
        if (tag->tag != Tag::Space) {
            open.push_back(*tag);
            changed = true;
            return end + 1;
        }
        // A line may end between two marks that were moved together only where the next one opens a bracket.
        const bool opens =
            end + 1 < text.size() && std::u32string_view(U"（「『【《〈〔“‘ ").find(text[end + 1]) != text.npos;
        // The filler needs a character to carry its width. U+200B lets a line end there and U+2060
        // does not: a space of 1em gets the first, one of -0.5em the second, unless one of the
        // characters above follows.
        Append(opens || tag->length.value > 0 ? U'\u200B' : U'\u2060', tag->length);
        return end + 1;
    }

    void Append(char32_t character, std::optional<TextLength> space) {
        TextParagraph& paragraph = paragraphs.back();
        if (paragraph.text.empty()) Start(paragraph);
        TextRun run;
        run.begin = paragraph.text.size();
        paragraph.text += ToUtf8(character);
        run.end = paragraph.text.size();
        run.space = space;
        // Only a letter under unchanged tags joins the run before it. A filler keeps a run to
        // itself, since its width takes the place of its one character.
        if (!changed && !space && !paragraph.runs.empty() && !paragraph.runs.back().space) {
            paragraph.runs.back().end = run.end;
            return;
        }
        run.bold = Last(Tag::Bold);
        run.italic = Last(Tag::Italic);
        if (auto* color = Last(Tag::Color)) run.color = color->color;
        if (auto* size = Last(Tag::Size)) run.size = size->length;
        paragraph.runs.push_back(run);
        changed = false;
    }

    // Called at the paragraph's first character, or by Finish if it has none. A tag of these kinds
    // that opens further on thus counts from the next paragraph, if it is still open there.
    void Start(TextParagraph& paragraph) const {
        if (auto* indent = Last(Tag::Indent)) paragraph.indent = indent->length;
        if (auto* align = Last(Tag::Align)) paragraph.align = align->align;
        if (auto* height = Last(Tag::LineHeight)) paragraph.lineHeight = height->length;
    }

    void Finish() {
        TextParagraph& paragraph = paragraphs.back();
        if (paragraph.text.empty()) Start(paragraph);
        // Read at the end, so a line-height opened or closed within the paragraph already decides
        // the distance to the next one.
        if (auto* height = Last(Tag::LineHeight)) paragraph.breakHeight = height->length;
    }

    void Break() {
        Finish();
        paragraphs.back().ended = true;
        paragraphs.emplace_back();
    }

    // Oldest first. Break leaves it alone, so a tag goes on over line breaks until it is closed.
    std::vector<Open> open;
    bool changed = false;  // a tag was opened or closed since the last run began
};

}  // namespace

std::string EscapeMarkup(std::string_view text) { return Replace(text, "<", "<\u2060"); }

std::vector<TextParagraph> ParseMarkup(std::string_view text, bool tags) {
    Parser parser;
    parser.Run(ToCodePoints(text), tags);
    // Without the move the vector would be copied, as it is a member of a local and not the local
    // itself.
    return std::move(parser.paragraphs);
}

}  // namespace engine
