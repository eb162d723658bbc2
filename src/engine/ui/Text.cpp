/*
 * Shows a styled text or a localized term in its rectangle. Measuring goes through TextLayout,
 * while Draw keeps a rendered picture along with the text, style, box and ink it was made from,
 * and makes a new one when one of these or the scale differs. A term is resolved into `text` when
 * it is set, when the widget is enabled, and when LayoutState notices another language.
 */
#include <algorithm>
#include <cmath>

#include "engine/base/Localization.h"
#include "engine/scenefile/SceneValue.h"
#include "engine/text/DescribeStyle.h"
#include "engine/ui/DrawList.h"
#include "engine/ui/Text.h"

namespace engine {
namespace {

size_t HashOf(const Color& c) { return StateOf(c.r, c.g, c.b, c.a); }
// Feeds LayoutState: a style field that is not listed here can change without altering that state.
size_t HashOf(const TextStyle& s) {
    return StateOf(s.font, s.size, s.minSize, HashOf(s.color), s.bold, s.italic, s.wrap, int(s.align), int(s.vertical),
                   s.laterParagraphs, s.lineSpacing, s.outline, HashOf(s.outlineColor), s.shadow, s.language, s.tags);
}

}  // namespace

const TextLayout& Text::Laid() {
    // The member keeps the layout alive behind the returned reference, which should not be held
    // beyond the next call.
    laid = TextLayout::Make(text, style, Area().Size());
    return *laid;
}

glm::vec2 Text::SizeOnOneLine() const {
    TextStyle plain = style;
    plain.wrap = false;
    plain.minSize = 0;
    return TextLayout::Make(text, plain)->Size();
}

// The two sizes bound the fitting in a copy, so the widget's own style stays as it is.
float Text::BestFit(float minSize, float maxSize) const {
    TextStyle fitted = style;
    fitted.minSize = minSize;
    fitted.size = maxSize;
    return TextLayout::Make(text, fitted, Area().Size())->ChosenSize();
}

void Text::Draw(DrawList& list) {
    if (text.empty()) return;
    // A picture of the right size for these pixels; while a panel grows or shrinks a near one serves.
    const float wanted = glm::length(glm::vec3(list.place[0])) * list.pixelsPerUnit;
    // Rounds the scale to quarter powers of two: 1.05 uses the picture for 1, while 1.1 uses the
    // one for 1.19. The floor keeps log2 away from 0.
    const float steps = std::round(std::log2(std::max(wanted / list.pixelsPerUnit, 0.01f)) * 4) / 4;
    const float scale = std::clamp(list.pixelsPerUnit * std::exp2(steps), 0.1f, 8.f);

    const Color tint = Tint();
    if (tint.a * list.alpha <= 0) return;
    // Plain texts are drawn white and tinted, so that a change of colour costs nothing.
    const bool plain = style.outline == 0 && style.shadow == 0 && text.find('<') == text.npos;
    // Other texts get their colour in the picture but not their alpha, which is applied on
    // drawing, so fading makes no new picture.
    const Color ink = plain ? Color{} : tint.WithAlpha(1);
    const glm::vec2 box = Area().Size();
    if (!picture || std::abs(picture->scale - scale) > 1e-4f || shownText != text || shownBox != box ||
        shownStyle != style || shownInk != ink) {
        TextStyle drawn = style;
        drawn.color = ink;
        picture = TextPicture::Make(text, drawn, box, scale, list.inPerspective);
        shownText = text, shownStyle = style, shownBox = box, shownInk = ink;
    }
    const Rect area = Area().LocalRect();
    // The rectangle's y points up and the text hangs from its top, so a shift down is subtracted.
    const glm::vec2 corner(area.x + shift.x, area.y + area.h - shift.y);
    const Color light = plain ? tint : Color{1, 1, 1, tint.a};
    // Put back after drawing, so that the clip does not reach what is drawn next.
    const int kept = list.clip;
    if (clips) list.clip = list.PushClip(area);
    list.Text(*picture, corner, light);
    list.clip = kept;
}

Widget::Lengths Text::LayoutLengths(Axis axis) {
    if (axis == Axis::Horizontal)
        return {0, TextLayout::Make(text, style)->Size().x + 0.5f, -1};  // rounding must not wrap it
    // The height depends on the current width, so the horizontal axis has to be laid out first.
    return {0, TextLayout::Make(text, style, {Area().Width(), 0})->Size().y, -1};
}

size_t Text::LayoutState() {
    // Must come before the hash, which then covers the new language's text.
    if (!term.empty() && termLanguage != Localization::Language()) ShowTerm();
    return StateOf(text, HashOf(style));
}

void Text::OnEnabled() {
    if (!term.empty()) ShowTerm();
}

void Text::SetTerm(std::string name) {
    term = std::move(name);
    if (!term.empty()) ShowTerm();
}

void Text::ShowTerm() {
    // Noted so that LayoutState can tell when the term is out of date. A term without a text shows
    // its own name.
    termLanguage = Localization::Language();
    text = Localization::Text(term);
    if (text.empty()) text = term;
}

void Text::Describe(Type<Text>& type) {
    FIELD(color);
    FIELD(catchesPointer);
    type.Field("text", [](Text& t, const SceneValue& value) {
        const std::string written = value.String();
        if (!written.starts_with("term:")) {
            // Drops the former term, which would otherwise overwrite this text the next time the
            // widget is enabled.
            t.SetTerm({});
            t.text = written;
            return;
        }
        t.SetTerm(written.substr(5));
        if (Localization::Text(t.Term()).empty()) value.Complain("there is no term \"" + t.Term() + "\"");
    });
    DescribeStyle(type);
    FIELD(clips);
    FIELD(shift);
}

}  // namespace engine
