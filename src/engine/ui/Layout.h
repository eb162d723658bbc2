#pragma once
#include <algorithm>

#include "engine/ui/Widget.h"

namespace engine {

enum class Corner { TopLeft, Top, TopRight, Left, Center, Right, BottomLeft, Bottom, BottomRight };
struct Padding {
    float left = 0, top = 0, right = 0, bottom = 0;
    float Along(Axis axis) const { return axis == Axis::Horizontal ? left + right : top + bottom; }
};
void Read(const SceneValue& value, Padding& target);  // one number, or [left, top, right, bottom]

class Layout {
public:
    // Rebuilds at the next frame's layout, from the topmost ancestor that depends on this rectangle.
    static void Mark(RectTransform* rect);
    static void Rebuild(RectTransform* rect);  // at once, with everything below
    static void Update();                      // everything that is marked, at once

    // What the widgets of an object answer; 0 when none does.
    static float Min(const RectTransform& rect, Axis axis) { return std::max(0.f, Ask(rect, axis).min); }
    static float Preferred(const RectTransform& rect, Axis axis) { return std::max(0.f, Ask(rect, axis).preferred); }
    static float Flexible(const RectTransform& rect, Axis axis) { return std::max(0.f, Ask(rect, axis).flexible); }
    // The same, below 0 when none does.
    static Widget::Lengths Ask(const RectTransform& rect, Axis axis);

private:
    static void Announce(SceneObject& object);
};

// Fixes what its object answers to the layout; below 0: leaves the answer to others.
class LayoutElement : public Widget {
public:
    bool ignoresLayout = false;
    float minWidth = -1, minHeight = -1, preferredWidth = -1, preferredHeight = -1, flexibleWidth = -1,
          flexibleHeight = -1;
    int priority = 1;

    Lengths LayoutLengths(Axis axis) override;
    int LayoutPriority() const override { return priority; }
    size_t LayoutState() override;
    static void Describe(Type<LayoutElement>& type);
};

inline std::vector<std::string_view> NamesOf(Corner) {
    return {"top-left", "top", "top-right", "left", "center", "right", "bottom-left", "bottom", "bottom-right"};
}

// Arranges the active children that don't ignore the layout. A child that answers no length keeps its size.
class LayoutGroup : public Widget {
public:
    Padding padding;
    Corner align = Corner::TopLeft;
    bool DependsOnChildren() const override { return true; }

protected:
    std::vector<RectTransform*> Items() const;
    float Start(Axis axis, float needed) const;  // where content of that length begins
};

// Children in one line. Room beyond their preferred lengths goes to those that are flexible.
class LineLayout : public LayoutGroup {
public:
    float spacing = 0;
    bool expand = false;   // all children share the room along the line
    bool stretch = false;  // all children fill the line's breadth
    bool reversed = false;

    Lengths LayoutLengths(Axis axis) override;
    void Arrange(Axis axis) override;
    size_t LayoutState() override;

protected:
    explicit LineLayout(Axis line) : line(line) {}

private:
    Axis line;
};
class RowLayout : public LineLayout {
public:
    RowLayout() : LineLayout(Axis::Horizontal) {}
    static void Describe(Type<RowLayout>& type);
};
class ColumnLayout : public LineLayout {
public:
    ColumnLayout() : LineLayout(Axis::Vertical) {}
    static void Describe(Type<ColumnLayout>& type);
};

class GridLayout : public LayoutGroup {
public:
    glm::vec2 cell{100}, spacing{0};
    int columns = 0;  // 0: as many as the width allows

    Lengths LayoutLengths(Axis axis) override;
    void Arrange(Axis axis) override;
    size_t LayoutState() override;
    static void Describe(Type<GridLayout>& type);

private:
    int Columns(float width, int items) const;
};

// Gives its own rectangle the length that its content asks for.
class ContentFitter : public Widget {
public:
    enum class Fit { None, Min, Preferred };
    Fit horizontal = Fit::None, vertical = Fit::None;
    void Arrange(Axis axis) override;
    bool DependsOnChildren() const override { return true; }
    size_t LayoutState() override { return StateOf(int(horizontal), int(vertical)); }
    static void Describe(Type<ContentFitter>& type);
};
inline std::vector<std::string_view> NamesOf(ContentFitter::Fit) { return {"none", "min", "preferred"}; }

}  // namespace engine
