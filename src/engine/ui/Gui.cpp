#include "engine/ui/Gui.h"

#include <algorithm>

#include "engine/App.h"
#include "engine/Input.h"
#include "engine/base/Clock.h"
#include "engine/base/Strings.h"
#include "engine/ui/GuiState.h"
#include "engine/ui/Interface.h"

namespace engine {

using namespace gui;

Color Gui::color, Gui::contentColor;
int Gui::depth = 0;
std::optional<TextAlign> Gui::align;

namespace {

// True on the release of a press that began on the same control.
bool Pressed(const Id& id, const Rect& area) {
    const Input& input = Input::Get();
    Block(area);
    if (input.WasPressed(MouseButton::Left) && IsOver(area)) state.pressed = id;
    if (state.pressed != id || !input.WasReleased(MouseButton::Left)) return false;
    state.pressed.reset();
    return IsOver(area);
}

glm::vec2 Needed(std::string_view text, const Gui::Style& style, const GuiSize& size) {
    const float s = state.scale, sides = style.padding.Along(Axis::Horizontal) * s;
    TextStyle set = Scaled(style);
    const float room = size.width > 0 ? std::max(1.f, size.width - sides) : 0;
    const glm::vec2 needed = TextLayout::Make(text.empty() ? " " : text, set, {room, 0})->Size();
    return glm::ceil(needed) + glm::vec2(sides + 1, style.padding.Along(Axis::Vertical) * s);
}

std::string Edit(Id id, const Rect& area, const std::string& text, int maxLength, const Gui::Style& style,
                 bool multiLine) {
    const std::string name = std::exchange(state.nextName, {});
    if (!name.empty()) id = StateOf(static_cast<const void*>(state.owner), name);
    const bool wanted = !name.empty() && name == state.wantedName;
    if (wanted) state.wantedName.clear();
    Block(area);

    const Rect inner = Inside(area, style.padding);
    TextEditor::Field field;
    field.style = Scaled(style);
    field.style.tags = false;
    field.style.wrap = multiLine;
    field.box = {inner.w, inner.h};
    field.limit = maxLength;
    field.multiLine = multiLine;
    field.caretColor = style.textColor;
    field.selectionColor = style.textColor.WithAlpha(0.3f);

    const Input& input = Input::Get();
    const bool pressed = input.WasPressed(MouseButton::Left) && IsOver(area);
    TextEditor& editor = state.editor;
    if ((wanted || pressed) && state.focused != id) {
        state.focused = id;
        state.focusedName = name;
        editor = {};
        editor.Set(text);
        editor.Select(int(LengthOf(text)), int(LengthOf(text)));
    } else if (state.focused == id && input.WasPressed(MouseButton::Left) && !pressed) {
        state.focused.reset();
        state.focusedName.clear();
    }
    const bool focused = state.focused == id;
    if (focused) {
        if (editor.Value() != text) editor.Set(text);
        const glm::vec2 point = input.MousePosition() - glm::vec2(inner.x, inner.y);
        if (pressed) {
            const double now = Clock::RealTime();
            state.clicks = state.pressedLast == id && now - state.pressedAt < 0.35 ? state.clicks + 1 : 1;
            state.pressed = state.pressedLast = id;
            state.pressedAt = now;
            editor.OnPress(point, state.clicks, field);
        } else if (state.pressed == id && input.MousePosition() != state.mouseBefore) {
            editor.OnDrag(point, field);
        }
        for (const Input::Stroke& stroke : input.Strokes()) editor.OnStroke(stroke, field);
        editor.Update(field);
        const Rect caret = editor.CaretArea(field);
        App::Get().SetTextInputArea({inner.x + caret.x, inner.y + caret.y, caret.w, caret.h});
    }

    DrawStyled(area, {}, style, focused || IsOver(area), false);
    const Rect visible =
        std::exchange(Top().visible, Intersection({inner.x - 2, inner.y, inner.w + 4, inner.h}, Top().visible));
    DrawList& list = List();
    const Rect up = Up(inner);
    const glm::vec2 corner(up.x, up.y + up.h), shift = focused ? editor.Shift() : glm::vec2(0);
    if (focused) editor.Draw(list, corner, field);
    if (const std::string shown = focused ? editor.Shown(field) : text; !shown.empty())
        list.Text(*TextPicture::Make(shown, field.style, field.box, 1), {corner.x + shift.x, corner.y - shift.y},
                  (IsOver(area) ? style.textHovered : style.textColor) * Gui::color * Gui::contentColor);
    Top().visible = visible;
    return focused ? editor.Value() : text;
}

bool Press(const Id& id, const Rect& area, std::string_view text, std::string_view styleName) {
    const bool clicked = Pressed(id, area), over = IsOver(area);
    DrawStyled(area, text, Gui::GetStyle(styleName), over, over && state.pressed == id);
    return clicked;
}

bool Tick(const Id& id, const Rect& area, bool on, std::string_view text, std::string_view styleName) {
    const Gui::Style& style = Gui::GetStyle(styleName);
    const bool clicked = Pressed(id, area);
    const float side = std::min(area.h, style.text.size * state.scale * 1.3f);
    const Rect box{area.x, area.y + (area.h - side) / 2, side, side};
    DrawStyled(box, {}, style, IsOver(area), false);
    if (on != clicked)
        List().Box(Sprite::Load("shape:check")->texture, Up(Inside(box, {3, 3, 3, 3})), {0, 0, 1, 1},
                   style.textHovered);
    Gui::Style label = style;
    label.background = label.hovered = label.pressed = nullptr;
    DrawStyled({area.x + side, area.y, area.w - side, area.h}, text, label, IsOver(area), false);
    return on != clicked;
}

}  // namespace

bool Gui::Button(const Rect& area, std::string_view text, std::string_view style) {
    const Id id = NextId(Kind::Press);
    return Press(id, Moved(area), text, style);
}

void Gui::Label(const Rect& area, std::string_view text, std::string_view style) {
    Begin();
    DrawStyled(Moved(area), text, GetStyle(style), false, false);
}

void Gui::Box(const Rect& area, std::string_view text, std::string_view style) {
    Begin();
    Block(Moved(area));
    DrawStyled(Moved(area), text, GetStyle(style), false, false);
}

bool Gui::Toggle(const Rect& area, bool on, std::string_view text, std::string_view style) {
    const Id id = NextId(Kind::Press);
    return Tick(id, Moved(area), on, text, style);
}

std::string Gui::TextField(const Rect& area, const std::string& text, int maxLength, std::string_view style) {
    const Id id = NextId(Kind::Edit);
    return Edit(id, Moved(area), text, maxLength, GetStyle(style), false);
}

std::string Gui::TextArea(const Rect& area, const std::string& text, int maxLength, std::string_view style) {
    const Id id = NextId(Kind::Edit);
    return Edit(id, Moved(area), text, maxLength, GetStyle(style), true);
}

void Gui::DrawTexture(const Rect& area, const TexturePtr& texture, const Rect& uv) {
    Begin();
    List().Box(texture, Up(Moved(area)), uv, color);
}

bool Gui::Button(std::string_view text, const Size& size, std::string_view style) {
    const Id id = NextId(Kind::Press);
    return Press(id, Place(Needed(text, GetStyle(style), size), size, true), text, style);
}

void Gui::Label(std::string_view text, const Size& size, std::string_view style) {
    Begin();
    DrawStyled(Place(Needed(text, GetStyle(style), size), size, true), text, GetStyle(style), false, false);
}

void Gui::Box(std::string_view text, const Size& size, std::string_view style) {
    Begin();
    const Rect area = Place(Needed(text, GetStyle(style), size), size, true);
    Block(area);
    DrawStyled(area, text, GetStyle(style), false, false);
}

bool Gui::Toggle(bool on, std::string_view text, const Size& size, std::string_view style) {
    const Id id = NextId(Kind::Press);
    const glm::vec2 box(GetStyle(style).text.size * state.scale * 1.3f, 0);
    return Tick(id, Place(Needed(text, GetStyle(style), size) + box, size, true), on, text, style);
}

std::string Gui::TextField(const std::string& text, int maxLength, const Size& size, std::string_view style) {
    const Id id = NextId(Kind::Edit);
    return Edit(id, Place(Needed(" ", GetStyle(style), size), size, true), text, maxLength, GetStyle(style), false);
}

std::string Gui::TextArea(const std::string& text, int maxLength, const Size& size, std::string_view style) {
    const Id id = NextId(Kind::Edit);
    return Edit(id, Place(Needed(text, GetStyle(style), size), size, true), text, maxLength, GetStyle(style), true);
}

void Gui::SetNextName(std::string name) { state.nextName = std::move(name); }
void Gui::Focus(std::string_view name) { state.wantedName = name; }
std::string Gui::FocusedName() { return HasKeyboard() ? state.focusedName : std::string(); }

static bool IsPassOf(long frame) { return state.frame == frame || state.frame == frame - 1; }

bool Gui::HasKeyboard() { return state.focused && IsPassOf(Clock::FrameCount()); }

bool Gui::Blocks(glm::vec2 pixel) {
    return IsPassOf(Clock::FrameCount()) &&
           std::ranges::any_of(state.controls, [&](const Control& c) { return c.area.Contains(pixel); });
}

void Gui::Draw() {
    if (state.frame != Clock::FrameCount()) return;
    for (auto& [depth, list] : state.lists) Interface::FlushPixels(list);
}

void Gui::Reset() { state = {}; }

void Gui::ResetLook() {
    color = contentColor = {};
    depth = 0;
    align.reset();
}

}  // namespace engine
