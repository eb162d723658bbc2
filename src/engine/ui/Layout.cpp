/*
 * Gives rectangles their places and sizes, from marks that are gathered during the frame. Update
 * climbs from each marked rectangle to the outermost parent whose size depends on it, rebuilds
 * those branches from the top down, first in width and then in height, and afterwards announces
 * the new sizes. Groups ask their children for lengths through Ask, which settles what several
 * widgets of one object answer, and place them with Put. Marks are ignored while a branch is being
 * arranged.
 */
#include "engine/ui/Layout.h"

#include <cmath>

#include "engine/scene/World.h"
#include "engine/scenefile/SceneValue.h"
#include "engine/ui/Interface.h"

namespace engine {
namespace {

// References rather than plain pointers, as a rectangle may be destroyed between its mark and the
// next Update.
std::vector<Ref<RectTransform>> marked;
// True during a rebuild. Mark then does nothing, so the sizes set by the groups themselves do not
// ask for yet another layout.
bool arranging = false;

bool DependsOnChildren(const RectTransform& rect) {
    for (auto& c : rect.Owner().Components())
        if (Widget* w = c->AsWidget(); w && c->IsEnabled() && w->DependsOnChildren()) return true;
    return false;
}

bool IsIgnored(const SceneObject& object) {
    for (auto* element : object.GetAll<LayoutElement>())
        if (element->IsEnabled() && element->ignoresLayout) return true;
    return false;
}

// Climbs as long as the parent has a widget that depends on its children, since a new size here
// may change the parent's too. It stops below the first parent that has none.
RectTransform* RootOf(RectTransform* rect) {
    for (RectTransform* parent = rect->ParentRect(); parent && DependsOnChildren(*parent); parent = rect->ParentRect())
        rect = parent;
    return rect;
}

// The object is arranged before its children, as they share out the size it ends up with.
void ArrangeBranch(SceneObject& object, Axis axis) {
    if (!object.ActiveSelf() || !object.rect) return;
    const auto arrange = [&] {
        for (size_t i = 0; i < object.Components().size(); i++) {
            Widget* w = object.Components()[i]->AsWidget();
            if (!w || !w->IsEnabled()) continue;
            Guarded(object.name, [&] { w->Arrange(axis); });
            if (w->DependsOnChildren()) Interface::CountLayout();
        }
    };
    const float before = object.rect->Size()[int(axis)];
    arrange();
    if (object.rect->Size()[int(axis)] != before) arrange();  // a fitter may stand after its group
    // A copy, so that the walk does not hang on the object's own list.
    const auto children = object.Children();
    for (SceneObject* child : children) ArrangeBranch(*child, axis);
}

}  // namespace

void Layout::Mark(RectTransform* rect) {
    // The flag keeps a rectangle from standing in the list twice.
    if (!rect || rect->marked || arranging) return;
    rect->marked = true;
    marked.emplace_back(rect);
}

void Layout::Rebuild(RectTransform* rect) {
    if (!rect || arranging || !rect->Owner().ActiveInHierarchy()) return;
    arranging = true;
    // Width goes first because heights may follow from it: a grid learns its number of rows from
    // the width it was given.
    ArrangeBranch(rect->Owner(), Axis::Horizontal);
    ArrangeBranch(rect->Owner(), Axis::Vertical);
    arranging = false;
}

// Components that hear of a new size may change more; what has not settled after some rounds waits a frame.
void Layout::Update() {
    for (int round = 0; round < 8 && !marked.empty() && !arranging; round++) {
        std::vector<RectTransform*> roots;
        // Taken out of the list first, so that marks made while sizes are announced are gathered
        // for the next round.
        const auto batch = std::move(marked);
        marked.clear();
        for (auto& ref : batch) {
            if (!ref) continue;
            // Cleared before the work, or a mark made during Announce would be lost.
            ref->marked = false;
            if (ref->Owner().ActiveInHierarchy()) roots.push_back(RootOf(ref.Get()));
        }
        // Several marks often climb to the same root; sorting brings equal pointers together so
        // that each is kept once.
        std::ranges::sort(roots);
        const auto doubles = std::ranges::unique(roots);
        roots.erase(doubles.begin(), doubles.end());
        for (RectTransform* root : roots) {
            // A root that lies within another one's branch is left to that one's rebuild.
            const bool inOther = std::ranges::any_of(
                roots, [&](RectTransform* other) { return root->Owner().IsDescendantOf(other->Owner()); });
            if (!inOther) Rebuild(root);
        }
        // Only after all roots are arranged, so a component that hears of its size finds the
        // others settled too, and may mark again.
        for (RectTransform* root : roots) Announce(root->Owner());
    }
}

void Layout::Announce(SceneObject& object) {
    if (!object.ActiveSelf() || !object.rect) return;
    if (object.rect->resized) {
        // Cleared before the calls, so a size that changes in a handler can raise it again.
        object.rect->resized = false;
        for (size_t i = 0; i < object.Components().size(); i++) {
            Component& c = *object.Components()[i];
            if (c.IsActiveAndEnabled()) Guarded(object.name, [&] { c.OnRectChanged(); });
        }
    }
    const auto children = object.Children();
    for (SceneObject* child : children)
        if (!child->IsDestroyed()) Announce(*child);
}

// Settles each of the three lengths on its own: the highest priority that gives one wins, and
// equal priorities take the larger. A negative value means no answer and leaves the field to
// others. If one widget prefers 80 at priority 0 and another 50 at priority 1, the result is 50.
Widget::Lengths Layout::Ask(const RectTransform& rect, Axis axis) {
    Widget::Lengths best;
    int priorities[] = {INT_MIN, INT_MIN, INT_MIN};
    for (auto& c : rect.Owner().Components()) {
        Widget* w = c->AsWidget();
        if (!w || !c->IsEnabled()) continue;
        const Widget::Lengths answer = w->LayoutLengths(axis);
        const int priority = w->LayoutPriority();
        const auto take = [&](float& into, float value, int& known) {
            if (value < 0 || priority < known) return;
            into = priority == known ? std::max(into, value) : value;
            known = priority;
        };
        take(best.min, answer.min, priorities[0]);
        take(best.preferred, answer.preferred, priorities[1]);
        take(best.flexible, answer.flexible, priorities[2]);
    }
    // A preferred length is never below the minimum: with 100 and 80 it becomes 100.
    if (best.min >= 0) best.preferred = std::max(best.preferred, best.min);
    return best;
}

Widget::Lengths LayoutElement::LayoutLengths(Axis axis) {
    if (ignoresLayout) return {};
    return axis == Axis::Horizontal ? Lengths{minWidth, preferredWidth, flexibleWidth}
                                    : Lengths{minHeight, preferredHeight, flexibleHeight};
}

size_t LayoutElement::LayoutState() {
    // Whatever LayoutLengths and the priority depend on has to be listed here; Interface::Poll
    // compares this number and would miss a change to a field left out.
    return StateOf(ignoresLayout, minWidth, minHeight, preferredWidth, preferredHeight, flexibleWidth, flexibleHeight,
                   priority);
}

void LayoutElement::Describe(Type<LayoutElement>& type) {
    FIELD(ignoresLayout);
    FIELD(minWidth);
    FIELD(minHeight);
    FIELD(preferredWidth);
    FIELD(preferredHeight);
    FIELD(flexibleWidth);
    FIELD(flexibleHeight);
    FIELD(priority);
}

std::vector<RectTransform*> LayoutGroup::Items() const {
    std::vector<RectTransform*> items;
    for (SceneObject* child : Owner().Children())
        if (child->ActiveSelf() && child->rect && !IsIgnored(*child)) items.push_back(child->rect);
    return items;
}

// The alignment counts through three rows of three, so 5 is the right end of the middle row. With
// 100 units to spare, the places 0, 1 and 2 start 0, 50 and 100 after the padding. Content that is
// too long makes the room negative, so when centred it sticks out evenly on both sides.
float LayoutGroup::Start(Axis axis, float needed) const {
    const int place = axis == Axis::Horizontal ? int(align) % 3 : int(align) / 3;  // 0: left or top, 1: middle, 2: end
    const float room = Area().Size()[int(axis)] - padding.Along(axis) - needed;
    return (axis == Axis::Horizontal ? padding.left : padding.top) + room * float(place) / 2;
}

static size_t StateOfGroup(const LayoutGroup& g) {
    return StateOf(g.padding.left, g.padding.top, g.padding.right, g.padding.bottom, int(g.align));
}

// What a child wants along an axis. One that has nothing to say keeps its size, unless the group gives it one.
static Widget::Lengths Wanted(const RectTransform& item, Axis axis, bool given) {
    Widget::Lengths l = Layout::Ask(item, axis);
    l.flexible = std::max(l.flexible, given ? 1.f : 0.f);
    // Without a preferred length there is no minimum either, as Ask lifts the one to the other, so
    // setting both here overwrites nothing.
    if (l.preferred < 0) l.preferred = l.flexible > 0 ? 0 : item.Size()[int(axis)], l.min = l.preferred;
    l.min = std::max(l.min, 0.f);
    return l;
}

// Lengths add up along the line, while across it the largest item counts. Three items with a
// spacing of 4 add 8, as the gaps lie only between them.
Widget::Lengths LineLayout::LayoutLengths(Axis axis) {
    Lengths total{0, 0, 0};
    const auto items = Items();
    for (RectTransform* item : items) {
        const Lengths l = Wanted(*item, axis, axis == line ? expand : stretch);
        if (axis == line) {
            total.min += l.min, total.preferred += l.preferred, total.flexible += l.flexible;
        } else {
            total = {std::max(total.min, l.min), std::max(total.preferred, l.preferred),
                     std::max(total.flexible, l.flexible)};
        }
    }
    const float around =
        padding.Along(axis) + (axis == line && !items.empty() ? spacing * float(items.size() - 1) : 0.f);
    total.min += around;
    total.preferred += around;
    // Back to no answer, so that a group without flexible items does not speak for flexibility in
    // Ask.
    if (total.flexible == 0) total.flexible = -1;
    return total;
}

void LineLayout::Arrange(Axis axis) {
    auto items = Items();
    if (items.empty()) return;
    if (reversed) std::ranges::reverse(items);
    const float room = Area().Size()[int(axis)] - padding.Along(axis);
    if (axis != line) {
        for (RectTransform* item : items) {
            const Lengths l = Wanted(*item, axis, stretch);
            // Across the line a flexible item fills the room but keeps its minimum. Others stay
            // between minimum and preferred: with 20 and 60, a room of 100 gives 60, one of 40
            // gives 40 and one of 10 gives 20.
            const float length =
                l.flexible > 0 ? std::max(room, l.min) : std::clamp(room, l.min, std::max(l.min, l.preferred));
            item->Put(axis, Start(axis, length), length);
        }
        return;
    }
    std::vector<Lengths> wanted;
    Lengths total{0, 0, 0};
    for (RectTransform* item : items) {
        wanted.push_back(Wanted(*item, axis, expand));
        total.min += wanted.back().min;
        total.preferred += wanted.back().preferred;
        total.flexible += wanted.back().flexible;
    }
    const float free = room - spacing * float(items.size() - 1);
    // How far all items may grow from minimum to preferred. With minimums of 100, preferred
    // lengths of 200 and 150 free it is 0.5, so each item gets half of its own difference. Equal
    // sums would divide by zero and count as 1.
    const float between =
        total.preferred > total.min ? std::clamp((free - total.min) / (total.preferred - total.min), 0.f, 1.f) : 1;
    // Room beyond the preferred lengths goes to flexible items by their share: 60 left over for 1
    // and 2 gives 20 and 40. With no flexible item it stays empty and the alignment decides where.
    const float extra = total.flexible > 0 ? std::max(0.f, free - total.preferred) : 0;
    const float used = total.min + (total.preferred - total.min) * between + extra;
    float at = Start(axis, used + spacing * float(items.size() - 1));
    for (size_t i = 0; i < items.size(); i++) {
        const Lengths& l = wanted[i];
        const float length =
            l.min + (l.preferred - l.min) * between + (total.flexible > 0 ? extra * l.flexible / total.flexible : 0);
        items[i]->Put(axis, at, length);
        at += length + spacing;
    }
}

size_t LineLayout::LayoutState() { return StateOf(StateOfGroup(*this), spacing, expand, stretch, reversed); }

template <class T>
static void DescribeGroup(Type<T>& type) {
    FIELD(padding);
    FIELD(align);
    // The grid has a spacing of another type and describes it itself.
    if constexpr (std::is_base_of_v<LineLayout, T>) {
        FIELD(spacing);
        FIELD(expand);
        FIELD(stretch);
        FIELD(reversed);
    }
}
void RowLayout::Describe(Type<RowLayout>& type) { DescribeGroup(type); }
void ColumnLayout::Describe(Type<ColumnLayout>& type) { DescribeGroup(type); }

int GridLayout::Columns(float width, int items) const {
    if (columns > 0) return columns;
    // A row of n cells has only n - 1 gaps, so one spacing is added to the width before dividing:
    // 320 wide with cells of 100 and gaps of 10 gives 330 / 110 = 3. The 0.01 makes up for
    // rounding, and a cell and gap that add up to 0 end as one column.
    const float fit = std::floor((width - padding.Along(Axis::Horizontal) + spacing.x + 0.01f) / (cell.x + spacing.x));
    return std::isfinite(fit) ? std::clamp(int(fit), 1, std::max(items, 1)) : 1;
}

Widget::Lengths GridLayout::LayoutLengths(Axis axis) {
    const int items = int(Items().size());
    const auto span = [&](int cells) {
        const int i = int(axis);
        return padding.Along(axis) + (cells > 0 ? float(cells) * (cell[i] + spacing[i]) - spacing[i] : 0.f);
    };
    if (axis == Axis::Horizontal) {
        // With free columns the grid can shrink to a single one and prefers to be about square:
        // ten items ask for four columns.
        const int few = columns > 0 ? std::min(columns, items) : std::min(items, 1);
        return {span(few), span(columns > 0 ? few : int(std::ceil(std::sqrt(float(items))))), -1};
    }
    // Rounds up to whole rows, ten items in four columns making three. The width must have been
    // arranged by now.
    const int across = Columns(Area().Width(), items);
    const float height = span((items + across - 1) / across);
    return {height, height, -1};
}

void GridLayout::Arrange(Axis axis) {
    const auto items = Items();
    const int across = Columns(Area().Width(), int(items.size()));
    // The number of cells along this axis, so that the block as a whole is aligned. A last row
    // that is not full starts where the others do.
    const int lines =
        axis == Axis::Horizontal ? std::min(across, int(items.size())) : (int(items.size()) + across - 1) / across;
    const int i = int(axis);
    const float start = Start(axis, float(lines) * (cell[i] + spacing[i]) - spacing[i]);
    for (int n = 0; n < int(items.size()); n++) {
        // Items fill row by row: with four across, item 6 stands in column 2 of row 1, counted
        // from 0.
        const int index = axis == Axis::Horizontal ? n % across : n / across;
        items[size_t(n)]->Put(axis, start + float(index) * (cell[i] + spacing[i]), cell[i]);
    }
}

size_t GridLayout::LayoutState() { return StateOf(StateOfGroup(*this), cell.x, cell.y, spacing.x, spacing.y, columns); }

void GridLayout::Describe(Type<GridLayout>& type) {
    DescribeGroup(type);
    FIELD(cell);
    FIELD(spacing);
    FIELD(columns);
}

// Sets the object's own size from what its widgets answer. A group that was arranged before it has
// used the old size, which is why ArrangeBranch goes over the object again after a change.
void ContentFitter::Arrange(Axis axis) {
    const Fit fit = axis == Axis::Horizontal ? horizontal : vertical;
    if (fit == Fit::None) return;
    Area().SetSize(axis, fit == Fit::Min ? Layout::Min(Area(), axis) : Layout::Preferred(Area(), axis));
}

void ContentFitter::Describe(Type<ContentFitter>& type) {
    FIELD(horizontal);
    FIELD(vertical);
}

void Read(const SceneValue& value, Padding& target) {
    glm::vec4 sides;
    Read(value, sides);
    target = {sides.x, sides.y, sides.z, sides.w};
}

}  // namespace engine
