#pragma once
#include "engine/ui/RectTransform.h"

namespace engine {

class DrawList;

// A component that takes part in the interface's layout or drawing. Its fields may be set at any time: what
// depends on them is computed again when, and only when, they changed.
class Widget : public Component {
public:
    Widget* AsWidget() final { return this; }
    RectTransform& Area() const { return *Owner().rect; }
    void OnAttached() override {
        if (!Owner().rect) Owner().Add<RectTransform>();
    }

    // What the layout asks along one axis; below 0: no answer. Of several widgets on an object the one with the
    // highest priority that answers counts, and the largest answer of equals.
    struct Lengths {
        float min = -1, preferred = -1, flexible = -1;
    };
    virtual Lengths LayoutLengths(Axis) { return {}; }
    virtual int LayoutPriority() const { return 0; }

    // The layout pass: parents before children, all of the horizontal axis before the vertical one.
    virtual void Arrange(Axis) {}
    // True when it arranges its children or takes its own size from them.
    virtual bool DependsOnChildren() const { return false; }
    // A number that changes whenever the answers above, or the arrangement, would.
    virtual size_t LayoutState() { return 0; }

    // What changes for everything on its object and below.
    struct Branch {
        float alpha = 1;
        bool interactable = true, catchesPointer = true;
        std::optional<Rect> mask;  // for the children, in the object's own space
    };
    virtual void Shape(Branch&) const {}

    // Draws in the rectangle's own space, below its children.
    virtual void Draw(DrawList&) {}
    virtual bool CatchesPointer() const { return false; }

private:
    friend class Interface;
    size_t seenState = 0;
};

// Mixes numbers, colours and texts into one LayoutState.
template <class... T>
size_t StateOf(const T&... values) {
    size_t state = 17;
    ((state = state * 1099511628211u + std::hash<T>{}(values)), ...);
    return state;
}

}  // namespace engine
