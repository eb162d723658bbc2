/*
 * Lays out immediate calls in rows, columns, areas and scroll views, with the sizes that the frame
 * before measured. A group opens with its old measurements, Place gives each item its rectangle
 * and adds up what it needs, and Close stores the sums under the group's id for the next frame.
 * Ids follow from the parent, the kind and the count of calls, so a group finds its past as long
 * as the same calls come in the same order. Begin and end calls must pair up.
 */
#include <algorithm>
#include <cmath>

#include "engine/App.h"
#include "engine/Input.h"
#include "engine/base/Clock.h"
#include "engine/scene/World.h"
#include "engine/ui/GuiState.h"

namespace engine {
namespace gui {

State state;

static Rect Window() { return {0, 0, App::Get().ScreenSize().x, App::Get().ScreenSize().y}; }

// Areas that don't meet give a size of 0, never a negative one: 0 to 10 and 20 to 30 give x 20 and
// width 0.
Rect Intersection(const Rect& a, const Rect& b) {
    const float x = std::max(a.x, b.x), y = std::max(a.y, b.y);
    return {x, y, std::max(0.f, std::min(a.x + a.w, b.x + b.w) - x), std::max(0.f, std::min(a.y + a.h, b.y + b.h) - y)};
}

void Begin() {
    // The first call of a frame turns what was gathered into the past: sizes for the layout,
    // controls for IsOver.
    if (state.frame != Clock::FrameCount()) {
        state.frame = Clock::FrameCount();
        state.owner = nullptr;
        state.groups.clear();
        state.before = std::exchange(state.controls, {});
        state.contentsBefore = std::exchange(state.contents, {});
        const Input& input = Input::Get();
        // `pressed` lasts through the frame of the release, so that a control can still tell a
        // click there.
        if (!input.IsHeld(MouseButton::Left) && !input.WasReleased(MouseButton::Left)) {
            state.pressed.reset();
            state.scroll.reset();
        }
        state.mouseBefore = std::exchange(state.mouse, input.MousePosition());
        state.lists.clear();
    }
    const Component* owner = World::Get().InInterface();
    // The same component goes on in its open groups; another one starts afresh from the window,
    // whatever was left open.
    if (owner == state.owner && !state.groups.empty()) return;
    state.owner = owner;
    state.groups.assign(1, {});
    state.groups[0].id = StateOf(static_cast<const void*>(owner));
    state.groups[0].area = state.groups[0].visible = Window();
}

Id NextId(Kind kind) {
    Begin();
    // The second group in a parent gets the number 1 in its id. Leaving out a call shifts the ids
    // of its later siblings of that kind, and with them the sizes they find.
    return StateOf(Top().id, int(kind), Top().calls[size_t(kind)]++);
}

Group& Top() { return state.groups.back(); }

Rect Moved(const Rect& r) { return {r.x + Top().area.x, r.y + Top().area.y, r.w, r.h}; }

DrawList& List() {
    static DrawList hidden;
    // What a hidden group draws goes into a list that nobody shows; it is emptied at each call so
    // that it doesn't grow.
    DrawList& list = Top().hidden ? hidden : state.lists[Gui::depth];
    if (Top().hidden) hidden.Clear();
    list.clip = -1;
    const Rect& v = Top().visible;
    if (v != Window()) {
        const Rect up{v.x, Window().h - v.y - v.h, v.w, v.h};
        // Widgets of one group share a clip as long as no other comes between. `visible` is
        // already cut by the outer groups, so the clip starts from -1.
        list.clip =
            !list.Clips().empty() && list.Clips().back() == up ? int(list.Clips().size()) - 1 : list.PushClip(up);
    }
    return list;
}

Rect Up(const Rect& r) { return {r.x, Window().h - r.y - r.h, r.w, r.h}; }

bool IsOver(const Rect& area) {
    const glm::vec2 mouse = Input::Get().MousePosition();
    if (Top().hidden || !area.Contains(mouse) || !Top().visible.Contains(mouse)) return false;
    // Controls drawn later in this frame aren't known yet, so those of the last frame decide. A
    // control that is nearer, of lower depth, takes the pointer; one at the same depth doesn't.
    return std::ranges::none_of(state.before,
                                [&](const Control& c) { return c.depth < Gui::depth && c.area.Contains(mouse); });
}

void Block(const Rect& area) {
    // Cut to the visible part, so what is scrolled away catches nothing.
    if (!Top().hidden) state.controls.push_back({Intersection(area, Top().visible), Gui::depth});
}

Rect Inside(const Rect& r, const Padding& p) {
    const float s = state.scale;
    return {r.x + p.left * s, r.y + p.top * s, std::max(0.f, r.w - (p.left + p.right) * s),
            std::max(0.f, r.h - (p.top + p.bottom) * s)};
}

Rect Place(glm::vec2 needed, const GuiSize& size, bool stretches) {
    Group& g = Top();
    needed = glm::max(needed, glm::vec2(size.minWidth, size.minHeight));
    // A fixed size wins over both the need and the minimum.
    if (size.width > 0) needed.x = size.width;
    if (size.height > 0) needed.y = size.height;
    if (g.flow == Flow::Free) return g.last = {g.area.x, g.area.y, needed.x, needed.y};
    // 0 is x and 1 is y: `line` runs along the flow, `across` is the other.
    const int line = g.flow == Flow::Row ? 0 : 1, across = 1 - line;
    const glm::vec2 room(g.area.w, g.area.h);
    const bool fixed[] = {size.width > 0, size.height > 0}, expands[] = {size.expandWidth, size.expandHeight};
    const bool gap = g.at > 0;
    if (gap) g.at += SPACING * state.scale;

    glm::vec2 given = needed;
    // Items in a column fill its width unasked; items in a row fill its height when they expand.
    if (!fixed[across] && (expands[across] || across == 0)) given[across] = std::max(room[across], needed[across]);
    const float free = std::max(0.f, room[line] - g.before.size[line]);
    if (!fixed[line] && (expands[line] || (stretches && line == 0))) {
        // Counted now for the next frame, while the share comes from the last one. In a row of 300
        // where 180 were needed and 2 items stretch, each gets 60 more. Flexible spaces, if there
        // were some, take all the free room instead.
        ++g.now.stretching;
        if (g.before.flexible == 0 && g.before.stretching > 0) given[line] += free / float(g.before.stretching);
    }
    glm::vec2 corner(g.area.x, g.area.y);
    corner[line] += g.at;
    g.at += given[line];
    // Sums what was needed and not what was given; otherwise the stretched sizes would count as
    // need in the next frame and leave no free room.
    g.now.size[line] += needed[line] + (gap ? SPACING * state.scale : 0);
    g.now.size[across] = std::max(g.now.size[across], needed[across]);
    return g.last = {corner.x, corner.y, given.x, given.y};
}

}  // namespace gui

using namespace gui;

namespace {

constexpr float SCROLLBAR = 8;

void Open(Id id, Flow flow, const Rect& area, const Padding& padding, const Content& before) {
    Group g;
    g.flow = flow;
    g.id = id;
    g.padding = padding;
    g.area = Inside(area, padding);
    g.visible = Top().visible;
    g.before = before;
    // A group without measurements runs its calls unseen for a frame, so nobody sees it in a wrong
    // layout.
    g.hidden = Top().hidden || !g.before.known;
    state.groups.push_back(g);
}

void Close(Flow flow) {
    // The first group belongs to the component and can't be closed.
    if (state.groups.size() < 2 || Top().flow != flow)
        throw std::logic_error("an immediate group ends that never began");
    Group ended = Top();
    ended.now.known = true;
    state.contents[ended.id] = ended.now;
    state.groups.pop_back();
    // Lets the next new line in the same parent borrow these sizes, so a row added to a list shows
    // at once.
    if (flow != Flow::Free) (flow == Flow::Row ? Top().rowBefore : Top().columnBefore) = ended.now;
}

void OpenLine(Flow flow, const GuiSize& size, std::string_view styleName) {
    const Id id = NextId(Kind::Group);
    const Gui::Style none{.padding = {}}, &style = styleName.empty() ? none : Gui::GetStyle(styleName);
    Content before = state.contentsBefore[id];
    if (!before.known) before = flow == Flow::Row ? Top().rowBefore : Top().columnBefore;
    GuiSize wanted = size;
    // A flexible space inside needs room to share out, so the line itself asks to expand.
    wanted.expandWidth |= flow == Flow::Row && before.flexible > 0;
    wanted.expandHeight |= flow == Flow::Column && before.flexible > 0;
    const glm::vec2 around(style.padding.Along(Axis::Horizontal), style.padding.Along(Axis::Vertical));
    const Rect area = Place(before.size + around * state.scale, wanted, before.stretching > 0);
    // Drawn before the content, so that it lies beneath.
    if (!styleName.empty() && before.known) {
        DrawStyled(area, {}, style, false, false);
        Block(area);
    }
    Open(id, flow, area, style.padding, before);
}

// Where a scroll view stands after the pointer moved it: by its bar, or by the content itself once that has gone too
// far for a click.
float Dragged(Id id, const Rect& area, const Rect& bar, float position, float room, float handle) {
    const Input& input = Input::Get();
    const glm::vec2 mouse = input.MousePosition();
    // The way that the handle can go, at least 1 because it is divided by.
    const float free = std::max(1.f, area.h - handle);
    if (input.WasPressed(MouseButton::Left) && IsOver(area)) {
        const bool byBar = bar.Contains(mouse);
        const float top = area.y + free * position / room;
        // A press on the bar beside the handle brings the handle's middle to the pointer. With a
        // bar of 200, a handle of 50 and room 300, a press at 100 gives (100 - 25) / 150 * 300 =
        // 150.
        if (byBar && (mouse.y < top || mouse.y > top + handle))
            position = (mouse.y - area.y - handle / 2) / free * room;
        // Keeps the position at the press, from which each later frame computes anew. The bar
        // moves at once, the content after the threshold below.
        state.scroll = {id, mouse.y, position, byBar, byBar};
    }
    if (!state.scroll || state.scroll->id != id) return position;
    State::Scroll& scroll = *state.scroll;
    const float way = mouse.y - scroll.press;
    const bool selectsText = state.pressed && state.pressed == state.focused;
    // In a window 1080 high the threshold is 9 pixels. A drag that began in the focused text
    // selects there and doesn't scroll.
    if (std::abs(way) > std::max(6.f, Window().h / 120) && !selectsText) scroll.moves = true;
    if (!scroll.moves) return position;
    state.pressed = id;  // whatever was pressed in it is no click any more
    // The bar's way is scaled up to the content's, and a drag of the content goes the other way:
    // pulling it 30 down lowers the position by 30.
    return scroll.position + (scroll.byBar ? way / free * room : -way);
}

}  // namespace

void Gui::BeginGroup(const Rect& area) {
    const Id id = NextId(Kind::Group);
    Group g;
    g.id = id;
    g.area = Moved(area);
    g.visible = Intersection(g.area, Top().visible);
    // Its place is given and not measured, so it needs no hidden first frame.
    g.hidden = Top().hidden;
    state.groups.push_back(g);
}

void Gui::EndGroup() { Close(Flow::Free); }

void Gui::BeginArea(const Rect& area, std::string_view style) {
    const Id id = NextId(Kind::Group);
    const Rect moved = Moved(area);
    if (!style.empty()) {
        DrawStyled(moved, {}, GetStyle(style), false, false);
        Block(moved);
    }
    Open(id, Flow::Column, moved, style.empty() ? Padding{} : GetStyle(style).padding, state.contentsBefore[id]);
    // After Open, which takes over the parent's visible part.
    Top().visible = Intersection(moved, Top().visible);
}

void Gui::EndArea() { Close(Flow::Column); }
void Gui::BeginHorizontal(const Size& size, std::string_view style) { OpenLine(Flow::Row, size, style); }
void Gui::EndHorizontal() { Close(Flow::Row); }
void Gui::BeginVertical(const Size& size, std::string_view style) { OpenLine(Flow::Column, size, style); }
void Gui::EndVertical() { Close(Flow::Column); }

glm::vec2 Gui::BeginScrollView(glm::vec2 position, const Size& size) {
    const Id id = NextId(Kind::Group);
    const Content before = state.contentsBefore[id];
    Size wanted = size;
    wanted.expandHeight |= size.height == 0;
    // Asks for no height of its own, so long content scrolls and doesn't push the layout apart.
    const Rect area = Place({before.size.x, 0}, wanted, true);
    const float room = std::max(0.f, before.size.y - area.h), bar = SCROLLBAR * state.scale;
    // The handle's share of the bar is the visible share of the content: 200 of 800 gives 50. It
    // never gets shorter than three bar widths.
    const float length = room > 0 ? std::max(bar * 3, area.h * area.h / before.size.y) : area.h;
    if (IsOver(area)) position.y -= Input::Get().Wheel().y * 60 * state.scale;
    if (room > 0)
        position.y =
            Dragged(id, area, {area.x + area.w - bar * 1.5f, area.y, bar * 1.5f, area.h}, position.y, room, length);
    // In the first frame the content's height isn't known and `room` is 0; clamping then would
    // lose the caller's position.
    if (before.known) position.y = std::clamp(position.y, 0.f, room);
    if (room > 0) {
        const Rect handle{area.x + area.w - bar, area.y + (area.h - length) * position.y / room, bar, length};
        List().Sliced(*Sprite::Load("shape:round 3"), Up(handle), GetStyle("label").textColor.WithAlpha(0.5f));
        Block({handle.x, area.y, bar, area.h});
    }
    // The content begins above the area by the scrolled way, on a whole pixel, and leaves space
    // for the bar when there is one.
    Open(id, Flow::Column, {area.x, std::round(area.y - position.y), area.w - (room > 0 ? bar * 1.5f : 0), area.h}, {},
         before);
    Top().visible = Intersection(area, Top().visible);
    return position;
}

void Gui::EndScrollView() { Close(Flow::Column); }

void Gui::Space(float pixels) {
    Begin();
    Group& g = Top();
    // The pixels are taken as given, without `state.scale`. An item after it still gets the usual
    // gap.
    g.at += pixels;
    if (g.flow != Flow::Free) g.now.size[g.flow == Flow::Row ? 0 : 1] += pixels;
}

void Gui::FlexibleSpace() {
    Begin();
    Group& g = Top();
    if (g.flow == Flow::Free) return;
    ++g.now.flexible;
    const int line = g.flow == Flow::Row ? 0 : 1;
    const float free = std::max(0.f, (line ? g.area.h : g.area.w) - g.before.size[line]);
    // Free room comes from the last frame's sizes: 300 less 180 needed moves the next item by 120,
    // or by 60 with two such spaces. It isn't added to the size, so the need stays the same.
    if (g.before.flexible > 0) g.at += free / float(g.before.flexible);
}

Rect Gui::LastRect() {
    const Rect& r = Top().last;
    // Relative to the group, the reverse of Moved, so the result can be passed on to calls that
    // take an area.
    return {r.x - Top().area.x, r.y - Top().area.y, r.w, r.h};
}

}  // namespace engine
