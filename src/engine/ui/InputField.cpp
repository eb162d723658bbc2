#include "engine/ui/InputField.h"

#include <algorithm>
#include <cmath>

#include "engine/Clipboard.h"
#include "engine/base/Strings.h"
#include "engine/scene/World.h"
#include "engine/scenefile/SceneValue.h"
#include "engine/ui/DrawList.h"

namespace engine {

void InputField::OnCreated() {
    if (!textComponent)
        if (auto* child = Owner().Child("Text")) textComponent = child->Get<engine::Text>();
    if (!placeholder)
        if (auto* child = Owner().Child("Placeholder")) placeholder = child->Get<Graphic>();
    if (textComponent) {
        textComponent->style.tags = false;
        textComponent->style.wrap = multiLine;
        textComponent->clips = true;
    }
    Show();
}

void InputField::Set(std::string text, bool notify) {
    if (text == value) return;
    value = std::move(text);
    characters = ToCodePoints(value);
    caret = std::min(caret, int(characters.size()));
    anchor = std::min(anchor, int(characters.size()));
    caretMoved = true;
    Show();
    if (notify) Guarded(Owner().name, [&] { changed(value); });
}

void InputField::Show() {
    if (textComponent) textComponent->text = content == Content::Password ? std::string(characters.size(), '*') : value;
    if (placeholder) placeholder->SetEnabled(value.empty());
}

void InputField::Edited() {
    Set(ToUtf8(characters), true);
    caretMoved = true;
}

void InputField::Activate() {
    Focus();
    Select(0, int(characters.size()));
}

void InputField::Deactivate() {
    if (HasFocus()) Pointer::Get().Focus(nullptr);
}

void InputField::Select(int from, int to) {
    anchor = std::clamp(from, 0, int(characters.size()));
    MoveTo(to, true);
}

void InputField::MoveTo(int position, bool select) {
    caret = std::clamp(position, 0, int(characters.size()));
    if (!select) anchor = caret;
    caretMoved = true;
    blink = 0;
}

void InputField::Erase(int from, int to) {
    from = std::clamp(from, 0, int(characters.size()));
    to = std::clamp(to, from, int(characters.size()));
    if (from == to) return;
    characters.erase(size_t(from), size_t(to - from));
    MoveTo(from, false);
    Edited();
}

bool InputField::Accepts(char32_t c) const {
    if (c == '\n') return multiLine;
    if (c < 32 || c == 127) return false;
    const bool digit = c >= '0' && c <= '9';
    const bool letter = (c >= 'a' && c <= 'z') || (c >= 'A' && c <= 'Z');
    switch (content) {
        case Content::Integer:
            return digit || (c == '-' && SelectionStart() == 0);
        case Content::Decimal:
            return digit || (c == '-' && SelectionStart() == 0) || (c == '.' && value.find('.') == value.npos);
        case Content::Alphanumeric:
            return digit || letter;
        case Content::Name:
            return c != '<' && c != '>';
        case Content::Email:
            return digit || letter || std::u32string_view(U"@._-+").find(c) != std::u32string_view::npos;
        default:
            return true;
    }
}

void InputField::Insert(std::u32string_view text) {
    std::u32string accepted;
    for (char32_t c : text)
        if (Accepts(c)) accepted += c;
    const int selected = SelectionEnd() - SelectionStart();
    if (limit > 0)
        accepted.resize(std::min(accepted.size(), size_t(std::max(0, limit - int(characters.size()) + selected))));
    if (accepted.empty()) return;
    const int at = SelectionStart();
    characters.replace(size_t(at), size_t(selected), accepted);
    MoveTo(at + int(accepted.size()), false);
    Edited();
}

int InputField::Word(int at, int step) const {
    const auto blank = [&](int i) { return characters[size_t(i)] == ' ' || characters[size_t(i)] == '\n'; };
    const auto inside = [&](int i) { return step < 0 ? i > 0 : i < int(characters.size()); };
    const auto next = [&](int i) { return step < 0 ? i - 1 : i; };
    while (inside(at) && blank(next(at))) at += step;
    while (inside(at) && !blank(next(at))) at += step;
    return at;
}

int InputField::Vertical(int lines) {
    if (!textComponent) return caret;
    const TextLayout& laid = textComponent->Laid();
    const auto& all = laid.Lines();
    int line = 0;
    while (line + 1 < int(all.size()) && caret >= all[size_t(line) + 1].first) ++line;
    const int target = line + lines;
    if (target < 0) return 0;
    if (target >= int(all.size())) return int(characters.size());
    const Rect here = CaretArea(caret);
    return Nearest(here.x, all[size_t(target)]);
}

int InputField::Nearest(float x, const TextLayout::Line& line) {
    int best = line.first;
    float least = INFINITY;
    for (int i = line.first; i <= line.last + 1 && i <= int(characters.size()); i++) {
        if (i > line.first && i == line.last + 1 && i < int(characters.size()) && line.last >= 0 &&
            characters[size_t(line.last)] == '\n')
            break;
        if (const float d = std::abs(CaretArea(i).x - x); d < least) least = d, best = i;
    }
    return best;
}

bool InputField::OnStroke(const Input::Stroke& stroke) {
    if (!stroke.text.empty()) {
        if (!readOnly) Insert(ToCodePoints(stroke.text));
        return true;
    }
    const int start = SelectionStart(), end = SelectionEnd(), count = int(characters.size());
    const bool selected = start != end;
    const auto copy = [&] {
        if (selected && content != Content::Password)
            Clipboard::Set(ToUtf8(std::u32string_view(characters).substr(size_t(start), size_t(end - start))));
    };
    switch (stroke.key) {
        case Key::Left:
            MoveTo(stroke.control ? Word(caret, -1) : selected && !stroke.shift ? start : caret - 1, stroke.shift);
            return true;
        case Key::Right:
            MoveTo(stroke.control ? Word(caret, 1) : selected && !stroke.shift ? end : caret + 1, stroke.shift);
            return true;
        case Key::Up:
            MoveTo(multiLine ? Vertical(-1) : 0, stroke.shift);
            return true;
        case Key::Down:
            MoveTo(multiLine ? Vertical(1) : count, stroke.shift);
            return true;
        case Key::Home:
            MoveTo(0, stroke.shift);
            return true;
        case Key::End:
            MoveTo(count, stroke.shift);
            return true;
        case Key::Backspace:
            if (!readOnly) Erase(selected ? start : stroke.control ? Word(caret, -1) : caret - 1, end);
            return true;
        case Key::Delete:
            if (!readOnly) Erase(start, selected ? end : stroke.control ? Word(caret, 1) : caret + 1);
            return true;
        case Key::A:
            if (stroke.control) Select(0, count);
            return true;
        case Key::C:
            if (stroke.control) copy();
            return true;
        case Key::X:
            if (stroke.control) copy();
            if (stroke.control && !readOnly && selected && content != Content::Password) Erase(start, end);
            return true;
        case Key::V:
            if (stroke.control && !readOnly) Insert(ToCodePoints(Clipboard::Get()));
            return true;
        case Key::Enter:
        case Key::KeypadEnter:
            if (multiLine) {
                if (!readOnly) Insert(U"\n");
                return true;
            }
            Deactivate();  // first, as the handler of a chat line takes the keyboard again
            Guarded(Owner().name, [&] { submitted(value); });
            return true;
        case Key::Escape:
            Deactivate();
            return true;
        case Key::Tab:
            return false;
        default:
            return true;  // what is typed is no command to the game
    }
}

void InputField::OnFocusChanged(bool focused) {
    blink = 0;
    if (focused) return;
    anchor = caret;
    Guarded(Owner().name, [&] { ended(value); });
}

// Where the caret stands before a character, in the text's box.
Rect InputField::CaretArea(int position) {
    const TextLayout& laid = textComponent->Laid();
    const auto& all = laid.Characters();
    const auto& lines = laid.Lines();
    const float height = textComponent->style.size * 1.25f;
    if (lines.empty() || all.empty()) {
        const float middle =
            textComponent->style.vertical == VerticalAlign::Top ? 0 : (textComponent->Area().Height() - height) / 2;
        const float x = textComponent->style.align == TextAlign::Center ? textComponent->Area().Width() / 2 : 0;
        return {x, middle, 2, height};
    }
    size_t line = lines.size() - 1;
    while (line > 0 && position < lines[line].first) --line;
    const TextLayout::Line& in = lines[line];
    float x = 0;
    if (position < int(all.size()) && position <= in.last)
        x = all[size_t(position)].left;
    else if (position > in.first && position <= int(all.size()))
        x = all[size_t(position) - 1].right;
    else if (in.first < int(all.size()))
        x = all[size_t(in.first)].left;
    return {x, in.top, 2, in.bottom - in.top};
}

int InputField::At(glm::vec2 pixel) {
    if (!textComponent) return 0;
    const auto local = textComponent->Area().FromScreen(pixel);
    if (!local) return caret;
    const Rect r = textComponent->Area().LocalRect();
    const glm::vec2 at(local->x - r.x - textComponent->shift.x, r.y + r.h - local->y - textComponent->shift.y);
    const auto& lines = textComponent->Laid().Lines();
    for (const TextLayout::Line& line : lines)
        if (at.y < line.bottom || &line == &lines.back()) return Nearest(at.x, line);
    return 0;
}

void InputField::OnPointerDown(PointerEvent& event) {
    Selectable::OnPointerDown(event);
    if (event.button != MouseButton::Left || !IsInteractable()) return;
    if (event.clickCount == 1) {
        MoveTo(At(event.position), false);
    } else if (event.clickCount == 2) {
        const int at = At(event.position);
        Select(Word(at, -1), Word(at, 1));
    } else {
        Select(0, int(characters.size()));
    }
}

void InputField::OnDrag(PointerEvent& event) {
    if (IsPressed()) MoveTo(At(event.position), true);
}

// Moves a text that is longer than the field so that the caret shows.
void InputField::KeepCaretVisible() {
    const glm::vec2 box = textComponent->Area().Size();
    glm::vec2& shift = textComponent->shift;
    const Rect c = CaretArea(caret);
    if (!HasFocus())
        shift = {0, 0};
    else {
        shift.x = std::clamp(shift.x, -c.x, box.x - c.x - c.w);
        if (multiLine) shift.y = std::clamp(shift.y, -c.y, std::max(-c.y, box.y - c.y - c.h));
    }
    const TextLayout& laid = textComponent->Laid();
    if (!multiLine && laid.Size().x <= box.x) shift.x = 0;
    if (multiLine && laid.Size().y <= box.y) shift.y = 0;
}

void InputField::OnLateFrame(float seconds) {
    Selectable::OnLateFrame(seconds);
    blink += seconds;
    if (textComponent && (caretMoved || !HasFocus()) && (caretMoved || textComponent->shift != glm::vec2(0)))
        KeepCaretVisible();
    caretMoved = false;
}

void InputField::Draw(DrawList& list) {
    if (!HasFocus() || !textComponent) return;
    // Drawn in the text's own rectangle, which is this one's or a child's.
    const RectTransform& box = textComponent->Area();
    const Rect r = box.LocalRect();
    const glm::vec3 move = &box == &Area() ? glm::vec3(0) : box.GetTransform().LocalPosition();
    const int kept = list.clip;
    const auto place = [&](const Rect& a) {
        return Rect{move.x + r.x + a.x + textComponent->shift.x,
                    move.y + r.y + r.h - a.y - a.h - textComponent->shift.y, a.w, a.h};
    };
    list.clip = list.PushClip({move.x + r.x - 2, move.y + r.y, r.w + 4, r.h});
    if (SelectionStart() != SelectionEnd()) {
        for (const TextLayout::Line& line : textComponent->Laid().Lines()) {
            const int from = std::max(SelectionStart(), line.first), to = std::min(SelectionEnd(), line.last + 1);
            if (from >= to) continue;
            const auto& all = textComponent->Laid().Characters();
            float left = INFINITY, right = -INFINITY;
            for (int i = from; i < to && i < int(all.size()); i++)
                left = std::min(left, all[size_t(i)].left), right = std::max(right, all[size_t(i)].right);
            if (right > left) list.Fill(place({left, line.top, right - left, line.bottom - line.top}), selectionColor);
        }
    }
    if (std::fmod(blink, 1.f) < 0.55f) list.Fill(place(CaretArea(caret)), caretColor);
    list.clip = kept;
}

inline std::vector<std::string_view> NamesOf(InputField::Content) {
    return {"any", "integer", "decimal", "alphanumeric", "name", "email", "password"};
}

void InputField::Describe(Type<InputField>& type) {
    DescribeControl(type);
    type.Field("textComponent", &InputField::textComponent);
    type.Field("placeholder", &InputField::placeholder);
    type.Field("content", &InputField::content);
    type.Field("limit", &InputField::limit);
    type.Field("multiLine", &InputField::multiLine);
    type.Field("readOnly", &InputField::readOnly);
    type.Field("caretColor", &InputField::caretColor);
    type.Field("selectionColor", &InputField::selectionColor);
    type.Field("value", [](InputField& field, const SceneValue& value) { field.Set(value.String(), false); });
    type.Field("changed", &InputField::changed);
    type.Field("submitted", &InputField::submitted);
    type.Field("ended", &InputField::ended);
}

}  // namespace engine
