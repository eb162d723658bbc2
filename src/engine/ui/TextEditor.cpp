/*
 * Holds a text under edit as code points, with a caret and an anchor that enclose the selection.
 * Strokes and presses change these; Update then takes over what the input method composes and
 * scrolls to the caret, and Draw paints both from that state. Places on screen come from a layout
 * of the shown text, in which the composed part replaces the selection, so positions there can
 * differ from those in `characters` until it is chosen.
 */
#include "engine/ui/TextEditor.h"

#include <algorithm>
#include <cmath>

#include "engine/Clipboard.h"
#include "engine/base/Clock.h"
#include "engine/base/Strings.h"
#include "engine/ui/DrawList.h"

namespace engine {

std::string TextEditor::Value() const { return ToUtf8(characters); }

void TextEditor::Set(std::string_view text) {
    characters = ToCodePoints(text);
    // Both ends are cut to the new length, as they index into `characters`.
    caret = std::min(caret, int(characters.size()));
    anchor = std::min(anchor, int(characters.size()));
}

std::string TextEditor::Shown(const Field& field) const {
    // One star a character, so positions in the layout still match.
    std::u32string shown = field.secret ? std::u32string(characters.size(), U'*') : characters;
    // With "hello", 1 to 3 selected and "xyz" composed, this shows "hxyzlo"; `characters` itself
    // is untouched.
    if (!composed.empty()) shown.replace(size_t(SelectionStart()), size_t(SelectionEnd() - SelectionStart()), composed);
    return ToUtf8(shown);
}

// `from` becomes the anchor and `to` the caret, in either order.
void TextEditor::Select(int from, int to) {
    anchor = std::clamp(from, 0, int(characters.size()));
    MoveTo(to, true);
}

// Clamps, so callers may pass caret - 1 at the very start. Unless `select` is set the anchor
// follows and the selection ends. The time restarts the blinking, which keeps a moving caret
// visible.
void TextEditor::MoveTo(int position, bool select) {
    caret = std::clamp(position, 0, int(characters.size()));
    if (!select) anchor = caret;
    moved = Clock::RealTime();
}

bool TextEditor::Insert(std::string_view text, const Field& field) {
    const int selected = SelectionEnd() - SelectionStart();
    // Selected characters are about to be replaced and count as free: a full field with a limit of
    // 10 and 3 selected has room for 3.
    const size_t room =
        field.limit > 0 ? size_t(std::max(0, field.limit - int(characters.size()) + selected)) : std::u32string::npos;
    std::u32string accepted;
    for (char32_t c : ToCodePoints(text)) {
        if (accepted.size() >= room) break;
        // Control characters are dropped, and a line break passes only in a field of several
        // lines, without asking `accepts`. Pasting "a\r\nb" into a single line gives "ab".
        const bool allowed = c == '\n' ? field.multiLine : c >= 32 && c != 127;
        if (allowed && (c == '\n' || !field.accepts || field.accepts(c))) accepted += c;
    }
    // When nothing is accepted the selection survives, rather than being deleted for no gain.
    if (accepted.empty()) return false;
    const int at = SelectionStart();
    characters.replace(size_t(at), size_t(selected), accepted);
    MoveTo(at + int(accepted.size()), false);
    return true;
}

// Backspace at the start asks for -1 to 0, which clamps to an empty range and reports no change.
bool TextEditor::Erase(int from, int to) {
    from = std::clamp(from, 0, int(characters.size()));
    to = std::clamp(to, from, int(characters.size()));
    if (from == to) return false;
    characters.erase(size_t(from), size_t(to - from));
    MoveTo(from, false);
    return true;
}

// `step` is -1 or 1, and `next` is the character about to be crossed. Only spaces and line breaks
// end a word: in "ab cd" from 4, it gives 3 backwards and 5 forwards.
int TextEditor::EndOfWord(int at, int step) const {
    const auto inside = [&] { return step < 0 ? at > 0 : at < int(characters.size()); };
    const auto next = [&] { return characters[size_t(step < 0 ? at - 1 : at)]; };
    while (inside() && next() != ' ' && next() != '\n') at += step;
    return at;
}

// Skips blanks first and then a word, so in "ab cd" going back from 3 lands on 0.
int TextEditor::NextWord(int at, int step) const {
    const auto inside = [&] { return step < 0 ? at > 0 : at < int(characters.size()); };
    const auto next = [&] { return characters[size_t(step < 0 ? at - 1 : at)]; };
    while (inside() && (next() == ' ' || next() == '\n')) at += step;
    return EndOfWord(at, step);
}

bool TextEditor::OnStroke(const Input::Stroke& stroke, const Field& field) {
    // Typed text takes precedence over the key. The result tells whether the text changed, so
    // strokes that just move the caret give false.
    if (!stroke.text.empty()) return !field.readOnly && Insert(stroke.text, field);
    const int start = SelectionStart(), end = SelectionEnd(), count = int(characters.size());
    const bool selected = start != end, mayCopy = selected && !field.secret;
    const auto copy = [&] {
        Clipboard::Set(ToUtf8(std::u32string_view(characters).substr(size_t(start), size_t(end - start))));
    };
    switch (stroke.key) {
        case Key::Left:
            // Without shift or control, a selection collapses to its left end instead of moving
            // one further.
            MoveTo(stroke.control ? NextWord(caret, -1) : selected && !stroke.shift ? start : caret - 1, stroke.shift);
            return false;
        case Key::Right:
            MoveTo(stroke.control ? NextWord(caret, 1) : selected && !stroke.shift ? end : caret + 1, stroke.shift);
            return false;
        case Key::Up:
            // In a single line Up goes to the start and Down to the end.
            MoveTo(field.multiLine ? AboveOrBelow(-1, field) : 0, stroke.shift);
            return false;
        case Key::Down:
            MoveTo(field.multiLine ? AboveOrBelow(1, field) : count, stroke.shift);
            return false;
        case Key::Home:
            MoveTo(0, stroke.shift);
            return false;
        case Key::End:
            MoveTo(count, stroke.shift);
            return false;
        case Key::Backspace:
            // With nothing selected `end` is the caret, so this erases what lies before it, by a
            // character or by a word.
            return !field.readOnly && Erase(selected ? start : stroke.control ? NextWord(caret, -1) : caret - 1, end);
        case Key::Delete:
            return !field.readOnly && Erase(start, selected ? end : stroke.control ? NextWord(caret, 1) : caret + 1);
        case Key::A:
            if (stroke.control) SelectAll();
            return false;
        case Key::C:
            if (stroke.control && mayCopy) copy();
            return false;
        case Key::X:
            if (!stroke.control || !mayCopy) return false;
            // Copied before erasing, while `start` and `end` still fit the text. A field that is
            // read only copies and keeps its text.
            copy();
            return !field.readOnly && Erase(start, end);
        case Key::V:
            return stroke.control && !field.readOnly && Insert(Clipboard::Get(), field);
        case Key::Enter:
        case Key::KeypadEnter:
            return field.multiLine && !field.readOnly && Insert("\n", field);
        default:
            return false;
    }
}

void TextEditor::OnPress(glm::vec2 point, int clickCount, const Field& field) {
    const int at = At(point, field);
    if (clickCount == 1)
        MoveTo(at, false);
    else if (clickCount == 2)
        Select(EndOfWord(at, -1), EndOfWord(at, 1));
    else
        SelectAll();
}

void TextEditor::OnDrag(glm::vec2 point, const Field& field) { MoveTo(At(point, field), true); }

void TextEditor::Update(const Field& field) {
    const Input::Composition& now = Input::Get().Composed();
    // In a field that is read only nothing is shown as composed.
    composed = field.readOnly ? std::u32string() : ToCodePoints(now.text);
    composedCaret = std::clamp(now.caret, 0, int(composed.size()));

    const auto laid = Laid(field);
    const Rect c = Place(*laid, ShownCaret(), field);
    // The shift is 0 while the text fits and negative once it is scrolled. With a box of 100, a
    // text of 250 and a caret 2 wide at 180, a shift of 0 becomes 100 - 180 - 2 = -82, which puts
    // the caret at the right end.
    const auto follow = [](float& shift, float at, float length, float room, float needed) {
        if (needed <= room) return void(shift = 0);
        shift = std::max(shift, room - needed);  // no gap behind a text that became shorter
        shift = std::clamp(shift, -at, std::max(-at, room - at - length));
    };
    // Single lines scroll sideways and several lines scroll up and down; a need of 0 switches the
    // other axis off. The caret's width is added so that it fits behind the last character.
    follow(shift.x, c.x, c.w, field.box.x, field.multiLine ? 0 : laid->Size().x + c.w);
    follow(shift.y, c.y, c.h, field.box.y, field.multiLine ? laid->Size().y : 0);
}

// The selection is dropped but the caret stays, and the text scrolls back to its beginning.
void TextEditor::Leave() {
    composed.clear();
    composedCaret = 0;
    shift = {0, 0};
    anchor = caret;
}

std::shared_ptr<const TextLayout> TextEditor::Laid(const Field& field) const {
    return TextLayout::Make(Shown(field), field.style, field.box);
}

int TextEditor::ShownCaret() const { return composed.empty() ? caret : SelectionStart() + composedCaret; }

// Where the caret stands before a character of the shown text.
Rect TextEditor::Place(const TextLayout& laid, int position, const Field& field) {
    const auto& all = laid.Characters();
    const auto& lines = laid.Lines();
    // At least 2 wide; a font size of 42 gives 3.
    const float breadth = std::max(2.f, std::round(field.style.size / 14));
    // With no characters to measure, the caret is placed by the alignment alone, in a line assumed
    // 1.25 font sizes high.
    if (lines.empty() || all.empty()) {
        const float height = field.style.size * 1.25f;
        const float below = field.style.vertical == VerticalAlign::Top ? 0 : (field.box.y - height) / 2;
        const float before = field.style.align == TextAlign::Center  ? field.box.x / 2
                             : field.style.align == TextAlign::Right ? field.box.x - breadth
                                                                     : 0;
        return {before, below, breadth, height};
    }
    // Finds the last line that begins at or before the position.
    size_t number = lines.size() - 1;
    while (number > 0 && position < lines[number].first) --number;
    const TextLayout::Line& line = lines[number];
    float x = line.left;
    // Normally the left edge of the character at the position. Past the line's last character it
    // is the right edge of the one before, and at the start of an empty last line it stays at
    // line.left.
    if (position < int(all.size()) && position <= line.last)
        x = all[size_t(position)].left;
    else if (position > line.first && position <= int(all.size()))
        x = all[size_t(position) - 1].right;
    return {x, line.top, breadth, line.bottom - line.top};
}

Rect TextEditor::CaretArea(const Field& field) const {
    const Rect c = Place(*Laid(field), ShownCaret(), field);
    return {c.x + shift.x, c.y + shift.y, c.w, c.h};
}

int TextEditor::Nearest(const TextLayout& laid, float x, const TextLayout::Line& line, const Field& field) {
    const auto& all = laid.Characters();
    int best = line.first;
    float least = INFINITY;
    for (int i = line.first; i <= std::min(line.last + 1, int(all.size())); ++i) {
        // The place behind a line break belongs to the next line, so it is no candidate for this
        // one.
        const bool isBehindBreak = i > line.first && i == line.last + 1 && all[size_t(line.last)].code == '\n';
        if (isBehindBreak) break;
        if (const float d = std::abs(Place(laid, i, field).x - x); d < least) least = d, best = i;
    }
    return best;
}

int TextEditor::At(glm::vec2 point, const Field& field) const {
    const auto laid = Laid(field);
    int at = 0;
    for (const TextLayout::Line& line : laid->Lines()) {
        at = Nearest(*laid, point.x - shift.x, line, field);
        // Stops at the first line whose bottom is below the point, so a point above the text takes
        // the first line and one beneath it the last.
        if (point.y - shift.y < line.bottom) break;
    }
    // What is being composed stands in place of the selection.
    const int start = SelectionStart(), length = int(composed.size());
    if (length == 0 || at <= start) return at;
    // Back from shown to real positions. With "hello" shown as "hxyzlo" (1 to 3 selected), place 5
    // becomes 5 - 3 + 3 - 1 = 4, and places within "xyz" become 1.
    return at <= start + length ? start : at - length + SelectionEnd() - start;
}

int TextEditor::AboveOrBelow(int lines, const Field& field) const {
    const auto laid = Laid(field);
    const auto& all = laid->Lines();
    // Picks the line as Place does, by the last start at or before the caret.
    int line = 0;
    while (line + 1 < int(all.size()) && caret >= all[size_t(line) + 1].first) ++line;
    const int target = line + lines;
    // Beyond the first or last line the caret goes to the very start or end.
    if (target < 0) return 0;
    if (target >= int(all.size())) return int(characters.size());
    return Nearest(*laid, Place(*laid, caret, field).x, all[size_t(target)], field);
}

void TextEditor::Draw(DrawList& list, glm::vec2 topLeft, const Field& field) const {
    const auto laid = Laid(field);
    const auto fill = [&](const Rect& r, const Color& color) {
        // Layout rectangles have y down from the box's top, while the list has y up and wants the
        // lower left corner.
        list.Fill({topLeft.x + shift.x + r.x, topLeft.y - shift.y - r.y - r.h, r.w, r.h}, color);
    };
    const int from = SelectionStart(), to = composed.empty() ? SelectionEnd() : from + int(composed.size());
    const auto& all = laid->Characters();
    for (const TextLayout::Line& line : laid->Lines()) {
        // Gathers the outermost edges of the marked characters in this line. A line without any
        // keeps the infinities and is skipped below.
        float left = INFINITY, right = -INFINITY;
        for (int i = std::max(from, line.first); i < std::min({to, line.last + 1, int(all.size())}); ++i)
            left = std::min(left, all[size_t(i)].left), right = std::max(right, all[size_t(i)].right);
        if (right <= left) continue;
        if (composed.empty())
            fill({left, line.top, right - left, line.bottom - line.top}, field.selectionColor);
        else
            fill({left, line.bottom - 2, right - left, 2}, field.caretColor);  // underlined until it is chosen
    }
    // Visible for the first 0.55 of each second since the caret last moved.
    if (std::fmod(Clock::RealTime() - moved, 1.0) < 0.55) fill(Place(*laid, ShownCaret(), field), field.caretColor);
}

}  // namespace engine
