#include "engine/ui/Gui.h"

#include <algorithm>
#include <cmath>
#include <map>

#include "engine/App.h"
#include "engine/Clipboard.h"
#include "engine/Input.h"
#include "engine/base/Clock.h"
#include "engine/base/Log.h"
#include "engine/base/Strings.h"
#include "engine/render/Graphics.h"
#include "engine/scene/World.h"
#include "engine/scenefile/SceneBuilder.h"
#include "engine/ui/DrawList.h"
#include "engine/ui/Interface.h"

namespace engine {

Color Gui::color, Gui::contentColor;
int Gui::depth = 0;
std::optional<TextAlign> Gui::align;

namespace {

constexpr float SPACING = 4, SCROLLBAR = 8;

// A call of the interface pass: whose, and how many that component made before.
using Id = std::pair<const void*, int>;
enum class Flow { Free, Row, Column };

// What a group held in the frame before.
struct Content {
    glm::vec2 size{0};
    int flexible = 0;    // spaces that share the room along the line
    int stretching = 0;  // controls that do when there is no such space
    bool known = false;
};

struct Group {
    Flow flow = Flow::Free;
    Id id;
    Rect area;     // window pixels, y down
    Rect visible;  // what is not clipped
    Padding padding;
    Content before, now;
    float at = 0;  // along the line
    Rect last;
    bool hidden = false;  // its sizes are not known yet
};

struct Control {
    Rect area;
    int depth;
};

struct State {
    long frame = -1;
    const Component* owner = nullptr;
    int calls = 0;
    std::vector<Group> groups;
    std::map<Id, Content> contents, contentsBefore;
    std::vector<Control> controls, before;
    std::map<int, DrawList, std::greater<>> lists;  // the farthest first
    std::map<std::string, Gui::Style, std::less<>> styles;
    float scale = 1;

    std::optional<Id> pressed, focused;
    std::string focusedName, nextName, wantedName;
    int caret = 0;
} state;

Rect Intersection(const Rect& a, const Rect& b) {
    const float x = std::max(a.x, b.x), y = std::max(a.y, b.y);
    return {x, y, std::max(0.f, std::min(a.x + a.w, b.x + b.w) - x), std::max(0.f, std::min(a.y + a.h, b.y + b.h) - y)};
}

Rect Window() { return {0, 0, App::Get().ScreenSize().x, App::Get().ScreenSize().y}; }

// Every call comes through here: the first of a frame, and of a component, starts anew.
Id NextId() {
    if (state.frame != Clock::FrameCount()) {
        state.frame = Clock::FrameCount();
        state.owner = nullptr;
        state.groups.clear();
        state.before = std::exchange(state.controls, {});
        state.contentsBefore = std::exchange(state.contents, {});
        const Input& input = Input::Get();
        if (!input.IsHeld(MouseButton::Left) && !input.WasReleased(MouseButton::Left)) state.pressed.reset();
        state.lists.clear();
    }
    const Component* owner = World::Get().InInterface();
    if (owner != state.owner || state.groups.empty()) {
        state.owner = owner;
        state.calls = 0;
        state.groups.assign(1, {});
        state.groups[0].area = state.groups[0].visible = Window();
    }
    return {owner, state.calls++};
}

Group& Top() { return state.groups.back(); }

Rect Moved(const Rect& r) { return {r.x + Top().area.x, r.y + Top().area.y, r.w, r.h}; }

DrawList& List() {
    static DrawList hidden;
    DrawList& list = Top().hidden ? hidden : state.lists[Gui::depth];
    if (Top().hidden) hidden.Clear();
    list.clip = -1;
    const Rect& v = Top().visible;
    if (v != Window()) {
        const Rect up{v.x, Window().h - v.y - v.h, v.w, v.h};
        list.clip =
            !list.Clips().empty() && list.Clips().back() == up ? int(list.Clips().size()) - 1 : list.PushClip(up);
    }
    return list;
}

Rect Up(const Rect& r) { return {r.x, Window().h - r.y - r.h, r.w, r.h}; }

bool IsOver(const Rect& area) {
    const glm::vec2 mouse = Input::Get().MousePosition();
    if (Top().hidden || !area.Contains(mouse) || !Top().visible.Contains(mouse)) return false;
    return std::ranges::none_of(state.before,
                                [&](const Control& c) { return c.depth < Gui::depth && c.area.Contains(mouse); });
}

void Block(const Rect& area) {
    if (!Top().hidden) state.controls.push_back({Intersection(area, Top().visible), Gui::depth});
}

// True on the release of a press that began on the same control.
bool Pressed(const Id& id, const Rect& area) {
    const Input& input = Input::Get();
    Block(area);
    if (input.WasPressed(MouseButton::Left) && IsOver(area)) state.pressed = id;
    if (state.pressed != id || !input.WasReleased(MouseButton::Left)) return false;
    state.pressed.reset();
    return IsOver(area);
}

TextStyle Scaled(const Gui::Style& style) {
    TextStyle text = style.text;
    text.size *= state.scale;
    text.minSize *= state.scale;
    text.outline *= state.scale;
    text.shadow *= state.scale;
    text.align = Gui::align.value_or(text.align);
    return text;
}

Rect Inside(const Rect& r, const Padding& p) {
    const float s = state.scale;
    return {r.x + p.left * s, r.y + p.top * s, std::max(0.f, r.w - (p.left + p.right) * s),
            std::max(0.f, r.h - (p.top + p.bottom) * s)};
}

void DrawStyled(const Rect& area, std::string_view text, const Gui::Style& style, bool over, bool down) {
    DrawList& list = List();
    const SpritePtr& back = down && style.pressed   ? style.pressed
                            : over && style.hovered ? style.hovered
                                                    : style.background;
    if (back) list.Sliced(*back, Up(area), style.tint * Gui::color, 1 / state.scale);
    if (text.empty()) return;
    const Rect inner = Inside(area, style.padding);
    const auto picture = TextPicture::Make(text, Scaled(style), {inner.w, inner.h}, 1);
    const Rect up = Up(inner);
    list.Text(*picture, {up.x, up.y + up.h},
              (over ? style.textHovered : style.textColor) * Gui::color * Gui::contentColor);
}

glm::vec2 Needed(std::string_view text, const Gui::Style& style, const GuiSize& size) {
    const float s = state.scale, sides = style.padding.Along(Axis::Horizontal) * s;
    TextStyle set = Scaled(style);
    const float room = size.width > 0 ? std::max(1.f, size.width - sides) : 0;
    const glm::vec2 needed = TextLayout::Make(text.empty() ? " " : text, set, {room, 0})->Size();
    return glm::ceil(needed) + glm::vec2(sides + 1, style.padding.Along(Axis::Vertical) * s);
}

// Gives a control of an automatic group its place.
Rect Place(glm::vec2 needed, const GuiSize& size, bool stretches) {
    Group& g = Top();
    needed = glm::max(needed, glm::vec2(size.minWidth, size.minHeight));
    if (size.width > 0) needed.x = size.width;
    if (size.height > 0) needed.y = size.height;
    if (g.flow == Flow::Free) return g.last = {g.area.x, g.area.y, needed.x, needed.y};
    const int line = g.flow == Flow::Row ? 0 : 1, across = 1 - line;
    const glm::vec2 room(g.area.w, g.area.h);
    const bool fixed[] = {size.width > 0, size.height > 0}, expands[] = {size.expandWidth, size.expandHeight};
    const bool gap = g.at > 0;
    if (gap) g.at += SPACING * state.scale;

    glm::vec2 given = needed;
    if (!fixed[across] && (expands[across] || across == 0)) given[across] = std::max(room[across], needed[across]);
    const float free = std::max(0.f, room[line] - g.before.size[line]);
    if (!fixed[line] && (expands[line] || (stretches && line == 0))) {
        ++g.now.stretching;
        if (g.before.flexible == 0 && g.before.stretching > 0) given[line] += free / float(g.before.stretching);
    }
    glm::vec2 corner(g.area.x, g.area.y);
    corner[line] += g.at;
    g.at += given[line];
    g.now.size[line] += needed[line] + (gap ? SPACING * state.scale : 0);
    g.now.size[across] = std::max(g.now.size[across], needed[across]);
    return g.last = {corner.x, corner.y, given.x, given.y};
}

void Open(const Id& id, Flow flow, const Rect& area, const Padding& padding) {
    Group g;
    g.flow = flow;
    g.id = id;
    g.padding = padding;
    g.area = Inside(area, padding);
    g.visible = Top().visible;
    g.before = state.contentsBefore[id];
    g.hidden = Top().hidden || !g.before.known;
    state.groups.push_back(g);
}

void Close(Flow flow) {
    if (state.groups.size() < 2 || Top().flow != flow)
        throw std::logic_error("an immediate group ends that never began");
    Group ended = Top();
    ended.now.known = true;
    state.contents[ended.id] = ended.now;
    state.groups.pop_back();
}

void OpenLine(Flow flow, const GuiSize& size, std::string_view styleName) {
    const Id id = NextId();
    const Gui::Style none{.padding = {}}, &style = styleName.empty() ? none : Gui::GetStyle(styleName);
    const Content& before = state.contentsBefore[id];
    GuiSize wanted = size;
    wanted.expandWidth |= flow == Flow::Row && before.flexible > 0;
    wanted.expandHeight |= flow == Flow::Column && before.flexible > 0;
    const glm::vec2 around(style.padding.Along(Axis::Horizontal), style.padding.Along(Axis::Vertical));
    const Rect area = Place(before.size + around * state.scale, wanted, before.stretching > 0);
    if (!styleName.empty() && before.known) {
        DrawStyled(area, {}, style, false, false);
        Block(area);
    }
    Open(id, flow, area, style.padding);
}

std::string Edit(const Id& id, const Rect& area, std::string text, int maxLength, const Gui::Style& style, bool lines) {
    const std::string name = std::exchange(state.nextName, {});
    const bool wanted = !name.empty() && name == state.wantedName;
    if (wanted) state.wantedName.clear();
    Block(area);
    std::u32string all = ToCodePoints(text);
    if (wanted || (Input::Get().WasPressed(MouseButton::Left) && IsOver(area))) {
        state.focused = id;
        state.focusedName = name;
        state.caret = int(all.size());
    } else if (state.focused == id && Input::Get().WasPressed(MouseButton::Left)) {
        state.focused.reset();
        state.focusedName.clear();
    }
    const bool focused = state.focused == id;
    if (focused) {
        int& caret = state.caret;
        caret = std::clamp(caret, 0, int(all.size()));
        const auto insert = [&](std::string_view typed) {
            for (char32_t c : ToCodePoints(typed)) {
                if ((c < 32 && !(lines && c == '\n')) || (maxLength > 0 && int(all.size()) >= maxLength)) continue;
                all.insert(size_t(caret++), 1, c);
            }
        };
        for (const Input::Stroke& stroke : Input::Get().Strokes()) {
            if (!stroke.text.empty())
                insert(stroke.text);
            else if (stroke.key == Key::V && stroke.control)
                insert(Clipboard::Get());
            else if (stroke.key == Key::Enter && lines)
                insert("\n");
            else if (stroke.key == Key::Left)
                caret = std::max(0, caret - 1);
            else if (stroke.key == Key::Right)
                caret = std::min(int(all.size()), caret + 1);
            else if (stroke.key == Key::Home)
                caret = 0;
            else if (stroke.key == Key::End)
                caret = int(all.size());
            else if (stroke.key == Key::Backspace && caret > 0)
                all.erase(size_t(--caret), 1);
            else if (stroke.key == Key::Delete && caret < int(all.size()))
                all.erase(size_t(caret), 1);
        }
        text = ToUtf8(all);
    }
    Gui::Style plain = style;
    plain.text.tags = false;
    plain.text.wrap = lines;
    DrawStyled(area, text, plain, focused || IsOver(area), false);
    if (focused && std::fmod(Clock::RealTime(), 1.0) < 0.55) {
        const Rect inner = Inside(area, style.padding);
        const auto laid = TextLayout::Make(text, Scaled(plain), {inner.w, inner.h});
        Rect caret{0, 0, std::round(2 * state.scale), plain.text.size * state.scale * 1.2f};
        for (const TextLayout::Line& line : laid->Lines()) {
            if (state.caret < line.first) break;
            caret.x = line.left, caret.y = line.top, caret.h = line.bottom - line.top;
            if (state.caret > line.first)
                caret.x = laid->Characters()[size_t(std::min(state.caret - 1, line.last))].right;
        }
        List().Fill(Up({inner.x + caret.x, inner.y + caret.y, caret.w, caret.h}), style.textColor);
    }
    return text;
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

Gui::Style Gui::ReadStyle(std::string_view name) {
    Gui::Style style;
    const Json& all = Styles::Table("immediate");
    auto entry = all.find(name);
    if (entry == all.end()) {
        Log::Warning("styles.json: there is no immediate style \"{}\"", name);
        if (entry = all.find("label"); entry == all.end()) return style;
    }
    SceneContext context;
    for (auto& [key, field] : entry->items()) {
        const SceneValue value(&field, context, "styles.json: immediate: " + std::string(name) + "." + key);
        const auto with = [&, &key = key](std::string_view wanted, auto& target) {
            if (key == wanted) Read(value, target);
            return key == wanted;
        };
        if (!(with("font", style.text.font) || with("size", style.text.size) || with("bold", style.text.bold) ||
              with("align", style.text.align) || with("vertical", style.text.vertical) ||
              with("color", style.textColor) || with("hoveredColor", style.textHovered) || with("tint", style.tint) ||
              with("padding", style.padding) || with("background", style.background) ||
              with("hovered", style.hovered) || with("pressed", style.pressed)))
            value.Refuse("there is no such field");
    }
    if (!entry->contains("hoveredColor")) style.textHovered = style.textColor;
    return style;
}

Gui::Style& Gui::GetStyle(std::string_view name) {
    auto found = state.styles.find(name);
    if (found != state.styles.end()) return found->second;
    Style& style = state.styles[std::string(name)];
    try {
        style = ReadStyle(name);
    } catch (const SceneError& error) {
        Log::Error("{}", error.what());
    }
    return style;
}

void Gui::SetScale(float pixelsPerUnit) { state.scale = std::max(pixelsPerUnit, 0.1f); }

bool Gui::Button(const Rect& area, std::string_view text, std::string_view style) {
    const Id id = NextId();
    return Press(id, Moved(area), text, style);
}

void Gui::Label(const Rect& area, std::string_view text, std::string_view style) {
    NextId();
    DrawStyled(Moved(area), text, GetStyle(style), false, false);
}

void Gui::Box(const Rect& area, std::string_view text, std::string_view style) {
    NextId();
    Block(Moved(area));
    DrawStyled(Moved(area), text, GetStyle(style), false, false);
}

bool Gui::Toggle(const Rect& area, bool on, std::string_view text, std::string_view style) {
    const Id id = NextId();
    return Tick(id, Moved(area), on, text, style);
}

std::string Gui::TextField(const Rect& area, const std::string& text, int maxLength, std::string_view style) {
    const Id id = NextId();
    return Edit(id, Moved(area), text, maxLength, GetStyle(style), false);
}

std::string Gui::TextArea(const Rect& area, const std::string& text, int maxLength, std::string_view style) {
    const Id id = NextId();
    return Edit(id, Moved(area), text, maxLength, GetStyle(style), true);
}

void Gui::DrawTexture(const Rect& area, const TexturePtr& texture, const Rect& uv) {
    NextId();
    List().Box(texture, Up(Moved(area)), uv, color);
}

void Gui::BeginGroup(const Rect& area) {
    const Id id = NextId();
    Group g;
    g.id = id;
    g.area = Moved(area);
    g.visible = Intersection(g.area, Top().visible);
    g.hidden = Top().hidden;
    state.groups.push_back(g);
}

void Gui::EndGroup() { Close(Flow::Free); }

bool Gui::Button(std::string_view text, const Size& size, std::string_view style) {
    const Id id = NextId();
    return Press(id, Place(Needed(text, GetStyle(style), size), size, true), text, style);
}

void Gui::Label(std::string_view text, const Size& size, std::string_view style) {
    NextId();
    DrawStyled(Place(Needed(text, GetStyle(style), size), size, true), text, GetStyle(style), false, false);
}

void Gui::Box(std::string_view text, const Size& size, std::string_view style) {
    NextId();
    const Rect area = Place(Needed(text, GetStyle(style), size), size, true);
    Block(area);
    DrawStyled(area, text, GetStyle(style), false, false);
}

bool Gui::Toggle(bool on, std::string_view text, const Size& size, std::string_view style) {
    const Id id = NextId();
    const glm::vec2 box(GetStyle(style).text.size * state.scale * 1.3f, 0);
    return Tick(id, Place(Needed(text, GetStyle(style), size) + box, size, true), on, text, style);
}

std::string Gui::TextField(const std::string& text, int maxLength, const Size& size, std::string_view style) {
    const Id id = NextId();
    return Edit(id, Place(Needed(" ", GetStyle(style), size), size, true), text, maxLength, GetStyle(style), false);
}

std::string Gui::TextArea(const std::string& text, int maxLength, const Size& size, std::string_view style) {
    const Id id = NextId();
    return Edit(id, Place(Needed(text, GetStyle(style), size), size, true), text, maxLength, GetStyle(style), true);
}

void Gui::BeginArea(const Rect& area, std::string_view style) {
    const Id id = NextId();
    const Rect moved = Moved(area);
    if (!style.empty()) {
        DrawStyled(moved, {}, GetStyle(style), false, false);
        Block(moved);
    }
    Open(id, Flow::Column, moved, style.empty() ? Padding{} : GetStyle(style).padding);
    Top().visible = Intersection(moved, Top().visible);
}

void Gui::EndArea() { Close(Flow::Column); }
void Gui::BeginHorizontal(const Size& size, std::string_view style) { OpenLine(Flow::Row, size, style); }
void Gui::EndHorizontal() { Close(Flow::Row); }
void Gui::BeginVertical(const Size& size, std::string_view style) { OpenLine(Flow::Column, size, style); }
void Gui::EndVertical() { Close(Flow::Column); }

glm::vec2 Gui::BeginScrollView(glm::vec2 position, const Size& size) {
    const Id id = NextId();
    const Content before = state.contentsBefore[id];
    Size wanted = size;
    wanted.expandHeight |= size.height == 0;
    const Rect area = Place({before.size.x, 0}, wanted, true);
    const float room = std::max(0.f, before.size.y - area.h), bar = SCROLLBAR * state.scale;
    if (IsOver(area)) position.y -= Input::Get().Wheel().y * 60 * state.scale;
    if (before.known) position.y = std::clamp(position.y, 0.f, room);
    if (room > 0) {
        const float length = std::max(bar * 3, area.h * area.h / before.size.y);
        const Rect handle{area.x + area.w - bar, area.y + (area.h - length) * position.y / room, bar, length};
        List().Sliced(*Sprite::Load("shape:round 3"), Up(handle), GetStyle("label").textColor.WithAlpha(0.5f));
    }
    Open(id, Flow::Column, {area.x, std::round(area.y - position.y), area.w - (room > 0 ? bar * 1.5f : 0), area.h}, {});
    Top().visible = Intersection(area, Top().visible);
    return position;
}

void Gui::EndScrollView() { Close(Flow::Column); }

void Gui::Space(float pixels) {
    NextId();
    Group& g = Top();
    g.at += pixels;
    if (g.flow != Flow::Free) g.now.size[g.flow == Flow::Row ? 0 : 1] += pixels;
}

void Gui::FlexibleSpace() {
    NextId();
    Group& g = Top();
    if (g.flow == Flow::Free) return;
    ++g.now.flexible;
    const int line = g.flow == Flow::Row ? 0 : 1;
    const float free = std::max(0.f, (line ? g.area.h : g.area.w) - g.before.size[line]);
    if (g.before.flexible > 0) g.at += free / float(g.before.flexible);
}

Rect Gui::LastRect() {
    const Rect& r = Top().last;
    return {r.x - Top().area.x, r.y - Top().area.y, r.w, r.h};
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
